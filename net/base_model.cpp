#include "net/base_model.h"

void BaseModel::SendTos(const google::protobuf::Message&) {}
