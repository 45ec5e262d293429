#pragma once

#include "Messages/MessageBox.h"
#include "Storage/Storage.h"

namespace OlvexApp {

/// The finished lotteries of each player: messages with the winners, by the message's id. What can't be read
/// or written is logged, and treated as missing until it is fetched again.
class Storage::LotteryArchived
{
public:
    using Item = ExposedMessage<LotteryHistoryItem>;

    static std::optional<Item> Get(int user, int messageId);
    static std::optional<Item> GetByLotteryId(int user, int lotteryId);
    // The newest message comes first.
    static std::vector<Item> GetMany(int user, int count);
    static std::vector<Item> All(int user);
    static std::optional<Item> Last(int user);

    /// Stores a lottery that the server has announced, or that has changed here.
    static void Upsert(int user, const Item& item);
    /// Stores what was fetched from the message box, up to its newest message, and returns how many of them
    /// were new. A lottery that the player has seen stays marked as seen.
    static int Upsert(int user, const std::vector<Item>& fetched);
    /// The newest lottery that came from the message box. All earlier ones are stored too. Between it and a
    /// lottery that the server has pushed, some may be missing.
    static std::optional<Item> LastFetched(int user);
    static void DeleteAll(int user);
};

}
