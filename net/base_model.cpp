/*
 * Passes the models' handlers and requests to NetManager, whose Instance has to exist by then.
 */
#include "net/base_model.h"

#include "net/net_manager.h"

void BaseModel::AddTocHandler(MessageType type, const TocHandler& handler) {
    NetManager::Instance->AddHandler(type, handler);
}

void BaseModel::SendTos(const google::protobuf::Message& message) {
    NetManager::Instance->SendMessage(message);
}
