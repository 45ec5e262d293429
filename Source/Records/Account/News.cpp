/*
 * Prepares a deserialized entry and hashes its subject into the id.
 */
#include "Account/News.h"

#include "HashUtil.h"
#include "RichText.h"

namespace OlvexApp {

void News::OnDeserialized()
{
    RichText::MakePlain(Subject, Text, PublishedText);
    Id = int(HashUtil::Fnv32(Subject));
}

}
