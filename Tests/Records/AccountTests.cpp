/*
 * Checks the JSON names of the account records, and that news items take their Id from their
 * subject.
 */
#include "Account/News.h"
#include "RecordJson.h"
#include "RestAPI/AuthRecords.h"
#include "RestAPI/FriendsRecords.h"

namespace OlvexApp {

TEST(Account, RecordsHaveTheirNamesInJson)
{
    // The xid is above 2147483647, so it does not fit a signed 32-bit int.
    ExpectJson<RestAPI::Auth::LoginResp>(
        R"({"status":100,"accessToken":"t","username":"n","user":{"id":1,"xid":4000000000,"sid":"s","fc":"f",)"
        R"("phoneNumber":null,"emailAddress":"e","ageProvince":true,"experiment":{"segment":2,"configs":)"
        R"({"z":{"title":"t","body":"b"},"a":{"title":"u","body":"c"}}},"isRated":true}})");
    ExpectJson<RestAPI::Friends::UserListResp>(
        R"({"items":[{"userId":1,"name":"n","avatar":2,"trophy":3,"isOnline":true,"fc":"f"}]})");
}

TEST(Account, NewsIsKnownAgainByItsSubject)
{
    const auto idOf = [](const char* json) { return JsonHelper::DeserializeUTF8<News>(json).Id; };
    // The 5 in the JSON is not used as Id: without a subject, the Id is this fixed number.
    EXPECT_EQ(idOf(R"({"id": 5, "text": "a"})"), -2128831035);
    EXPECT_EQ(idOf(R"({"subject": "A", "text": "a"})"), idOf(R"({"subject": "A", "text": "b"})"));
    EXPECT_NE(idOf(R"({"subject": "A"})"), idOf(R"({"subject": "B"})"));
}

}
