#include "network/server/AreaList.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerListMgr.h"
#include "utils/XmlFields.h"

void requestAreaList(int requestType, CKVNetDelegate* receiver, engine::Object* owner) {
  const CServerListMgr& servers = CServerListMgr::get();
  const ServerConfig config = servers.GetServerConfig();
  RequestForm(receiver, owner).command(2).add("Pt", config.Pt).add("GroupID", config.GroupID).add("Version", GetGameVersion())
      .type(requestType).send(servers.GetAreaUrl());
}

static ServerInfoData areaFrom(const XmlElement& server) {
  using Area = ServerInfoData;
  static constexpr XmlField<Area> numbers[] = {
    {"id", &Area::id}, {"busy", &Area::busy}, {"para1", &Area::para1}, {"para2", &Area::para2}, {"payzoneid", &Area::payzoneid}};
  static constexpr XmlField<Area, std::string> texts[] = {{"name", &Area::name}, {"domain", &Area::domain}};
  Area area;
  readFields(server, numbers, area);
  readFields(server, texts, area);
  return area;
}

void readAreaList(const XmlElement& reply) {
  CServerListMgr& servers = CServerListMgr::get();
  if (const XmlElement notice = reply.child("noticeurl")) servers.SetNoticeURL(notice.attribute("url").text().c_str());
  servers.ClearListData();
  for (const XmlElement& server : reply.child("serverlist").children("server")) servers.AddData(areaFrom(server));
  servers.PrecessCacheServer();
}
