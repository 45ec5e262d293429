#pragma once

#include "Sound/SoundAssetBundle.h"

namespace OlvexApp {

/// How a redeemed card or pack is shown. Each such show is a bundle of its own.
struct RedeemFeedbackAssets
{
    /// By the name that `RedeemAssetBundle` gives. None while its bundle isn't there.
    static std::shared_ptr<const RedeemFeedbackAssets> Load(const QString& animation);

    SharedSound Sound;
    /// A template of the program.
    QString Template;
};
BOOST_DESCRIBE_STRUCT(RedeemFeedbackAssets, (), (Sound, Template))

}
