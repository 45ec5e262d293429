#include "Account/News.h"

#include "HashUtil.h"

namespace OlvexApp {

void News::OnDeserialized() { Id = int(HashUtil::Fnv32(Subject)); }

}
