/*
 * Asks for the list of game areas and puts the reply into CServerListMgr. The two halves are
 * joined by the receiver, which gets the answer to requestAreaList() and has to pass its XML to
 * readAreaList().
 */
#include "network/AreaList.h"
#include "network/KVRequest.h"
#include "network/KVRequestFiller.h"
#include "network/ServerListMgr.h"
#include "utils/XmlReader.h"

void requestAreaList(int requestType, CKVNetDelegate* receiver, engine::Object* owner) {
  const CServerListMgr* servers = CServerListMgr::newInstance();
  const ServerConfig config = servers->GetServerConfig();
  auto* request = new CKVRequest();
  request->AddCMD(2);
  request->AddData("Pt", config.Pt);
  request->AddData("GroupID", config.GroupID);
  request->AddData("Version", GetGameVersion());
  request->AutoRelease();
  request->SetDelegate(receiver, owner);
  request->SetURL(servers->GetAreaUrl());
  request->SetRequestType(requestType);
  // Comes last, since receiver, address and type have to be in place when the request goes out.
  request->Start();
}

static ServerInfoData areaFrom(const XmlElement& server) {
  ServerInfoData area;
  area.id = server.child("id").number();
  area.name = server.child("name").text();
  area.domain = server.child("domain").text();
  area.busy = server.child("busy").number();
  area.para1 = server.child("para1").number();
  area.para2 = server.child("para2").number();
  area.payzoneid = server.child("payzoneid").number();
  return area;
}

void readAreaList(const XmlElement& reply) {
  CServerListMgr* servers = CServerListMgr::newInstance();
  // Without a notice in the reply, the address set earlier stays.
  if (const XmlElement notice = reply.child("noticeurl")) servers->SetNoticeURL(notice.attribute("url").text().c_str());
  // The reply replaces the list; without this the old areas would stay beside the new ones.
  servers->ClearListData();
  for (const XmlElement& server : reply.child("serverlist").children("server")) servers->AddData(areaFrom(server));
  // Runs once the list is complete.
  servers->PrecessCacheServer();
}
