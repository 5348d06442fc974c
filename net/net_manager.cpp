#include "net/net_manager.h"

void NetManager::SendConnect() {}
void NetManager::OnRemove() {}
void NetManager::DropReceived() {}
