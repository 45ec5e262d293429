#include "TestServer.h"

#include <gmock/gmock.h>

using namespace OlvexApp;

TEST(Control, BreaksTheConnectionHalfWay)
{
    TestServer server;
    server.Plan({.Path = "/api/v1/server/status", .Times = 2, .BreakAfter = 5});
    EXPECT_EQ(server.Send("GET", "/api/v1/server/status").Body, "{\"sta");
}
