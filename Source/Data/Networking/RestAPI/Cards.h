#pragma once

#include "RestAPI/CardsRecords.h"
#include "Task.h"

#include <stop_token>

/// Printed cards.
namespace OlvexApp::RestAPI::Cards {

/// The whole catalogue as the server sent it, to be kept and read as an `InfoResp`.
Task<QByteArray> Info(std::stop_token ct = {});
Task<std::shared_ptr<InfoResp>> Info(std::vector<QString> codes, std::stop_token ct = {});
Task<std::shared_ptr<RedeemResp>> Redeem(QString code, std::stop_token ct = {});
Task<std::shared_ptr<AlbumResp>> Album(std::stop_token ct = {});

}
