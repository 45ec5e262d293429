/*
 * Draws pictures of the screen that brings printed cards to life: before a card is seen, in selfie
 * mode, and then for six views of printed cards. `CardShot` turns the back of a card into a camera
 * picture, `CameraRoll` puts it before the camera, and `ARRoot` has to recognise the card before
 * `Draw` is called.
 */
#include "CameraRoll.h"
#include "CardShot.h"
#include "PhysicalCards/AR/ARRoot.h"
#include "PictureTest.h"

namespace OlvexApp {

TEST_P(PictureTest, LivingCards)
{
    OpenHome();
    const auto backOf = [this](const Card& card) {
        return QImage::fromData(Server.Send("GET", "/media/" + card.PhysicalBackImageAddr()).Body);
    };
    const auto first = [](auto isWanted) {
        for (const auto& [code, card] : UserProfile::Current()->Cards())
            if (isWanted(card.get())) return card;
        // Throws instead of returning null, since the cards are dereferenced below without a
        // check.
        throw Exception("There is no such card.");
    };
    const auto isWide = [](const Card* card) {
        const auto* const player = dynamic_cast<const PlayerCard*>(card);
        return player && player->IsWide();
    };
    const auto player = first([](const Card* card) { return dynamic_cast<const PlayerCard*>(card); });
    const auto coach = first([](const Card* card) { return dynamic_cast<const CoachCard*>(card); });
    const auto stadium = first([](const Card* card) { return dynamic_cast<const StadiumCard*>(card); });

    CameraRoll camera;
    camera.Add(CardShot().Take({}));
    ARRoot::Open();
    Draw("ar-cover", 1);
    WaitUntil([] { return ARRoot::Instance()->IsActive(); });
    Draw("ar-waiting");

    // Before any card is scanned, the footballer of the selfie raises his thumb.
    ARRoot::Instance()->SetSessionMode(ARRoot::EMode::Selfie);
    StepFor(1);
    Draw("ar-selfie");
    ARRoot::Instance()->SetSessionMode(ARRoot::EMode::CardScan);
    StepFor(1);

    // The last angle of 170 turns the card almost half round, and it has to be recognised all the
    // same.
    const struct
    {
        const char* Name;
        std::shared_ptr<const Card> Printed;
        CardShot Shot;
    } cards[]{{"player", player, {.Middle = {0, 3, 22}, .Angles = {-32, 6, -4}}},
              {"above", player, {.Middle = {-1, 3, 24}, .Angles = {-3, -4, 10}}},
              {"coach", coach, {.Middle = {1, 3, 20}, .Angles = {-45, -14, 5}}},
              {"wide", first(isWide), {.Middle = {0, 3, 22}, .Angles = {-30, 0, 4}}},
              {"no-player", stadium, {.Middle = {0, 3, 22}, .Angles = {-30, 6, 4}}},
              {"upside-down", player, {.Middle = {0, 3, 22}, .Angles = {-30, 0, 170}}}};
    for (const auto& [name, card, shot] : cards) {
        camera.Replace(shot.Take(backOf(*card)));
        ARSession::Current->Run(ARSession::EFacing::World);
        // The id alone would match at once for "above", which shows the same card as "player"
        // before it, so the session must also report a card.
        const auto isSeen = [&] {
            const auto& last = ARRoot::Instance()->LastScannedCard();
            return last && last->Id == card->Id && ARSession::Current->Seen().Card;
        };
        WaitUntil(isSeen);
        Draw(QStringLiteral("ar-%1").arg(name));
    }
}

}
