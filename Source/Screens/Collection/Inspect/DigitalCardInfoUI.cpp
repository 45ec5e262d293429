/*
 * Turns a card into names, numbers and a text for each tab. Init fills these first, then hides the
 * tabs left without a text and selects the first of the others. The selection ends in
 * OnTabChanged, which emits the signal for all the properties at once. A click on a tab takes the
 * same way through the tab group.
 */
#include "Collection/Inspect/DigitalCardInfoUI.h"

#include "Cards/AbilityDescription.h"
#include "Scene.h"
#include "Sound/SoundAssetBundle.h"
#include "Sound/SoundManager.h"
#include "Texts/StringHelper.h"

using namespace BattleEngine;

namespace OlvexApp {

void DigitalCardInfoUI::OnCreated()
{
    m_TabGroup->ActiveStateChanged.Add({this, &DigitalCardInfoUI::OnTabChanged});
    for (int i = 0; i < m_TabItems.size(); ++i)
        m_TabItems[i]->OnClick.Add({this, [this, i](BaseButton*) { m_TabGroup->SetActiveObject(i); }});
}

void DigitalCardInfoUI::Init(const DigitalCard& card) { Init(CardFace::InfoOf(card)); }

// T is deduced from the function alone, so the value may be of a type that converts to it.
template <class T>
static QString NameOf(QString (*findId)(T), const std::type_identity_t<T>& value)
{
    return AbilityDescription::TextOf([&] { return StringHelper::Translate(findId(value)); });
}

void DigitalCardInfoUI::Init(const CardInfoDto& card)
{
    using namespace AbilityDescription;
    m_Face = CardFace::Of(card, DigitalCard::Get(card.DigitalCardId).get());
    m_Attack = card.AttackValue;
    m_Defense = card.DefenseValue;
    m_Assist = card.AssistValue;
    // Emptied first, so that a card without an ability or a trait doesn't show those of the last
    // card.
    m_TabTexts = {};
    m_FunctionName = m_TriggerName = m_FormationName = m_TraitName = QString();
    m_Duration = 0;

    if (const auto& ability = card.AbilityDto) {
        const auto& [trigger, function] = *ability;
        m_FunctionName = NameOf(&GetFunctionNameId, function.Type);
        m_TriggerName = NameOf(&GetTriggerNameId, trigger.Type);
        // A formation is named only if there is also a description for it.
        if (!TextOf([&] { return GetFormationStr(function.AbilityTargetingDto); }).isEmpty())
            m_FormationName = NameOf(&GetFormationNameId, function.AbilityTargetingDto);
        // A missing or negative duration becomes 0, which hides it.
        m_Duration = std::max(0, function.DurationRounds.value_or(0));
        m_TabTexts[TabIndex_Function] = TextOf([&] { return ResolveAbility(card.DigitalCardId, *ability); });
    }
    if (card.TraitTypes != TraitType::None) {
        m_TraitName = NameOf(&GetTraitNameId, card.TraitTypes);
        m_TabTexts[TabIndex_Trait] = TextOf([&] { return ResolveTrait(card.TraitTypes, card.DefenseValue); });
    }
    m_PaName = NameOf(&GetPaNameId, card.PersonalAttribute);
    m_TabTexts[TabIndex_Pa] = TextOf([&] { return ResolvePaDesc(card.PersonalAttribute, card.AssistValue); });

    for (int i = 0; i < TabIndex_Hint; ++i) SetActive(m_TabItems[i], !m_TabTexts[i].isEmpty());
    // The search ends at the hint tab, which needs no text here. A card without an ability but
    // with a trait text opens tab 1, and one without any text opens tab 3.
    int tab = 0;
    while (tab < TabIndex_Hint && m_TabTexts[tab].isEmpty()) ++tab;
    // Has to come before the selection: it keeps OnTabChanged from playing a click, and shows
    // afterwards whether the group has reported the tab.
    m_CurrentTab.reset();
    m_TabGroup->SetActiveObject(tab);
    // The group doesn't report the tab that was chosen already.
    if (!m_CurrentTab) OnTabChanged(tab);
}

void DigitalCardInfoUI::OnTabChanged(int tab)
{
    const auto sounds = m_CurrentTab ? SoundManager::Instance()->GetSoundAssetBundle() : nullptr;
    if (sounds && sounds->GenericClick) sounds->GenericClick->Play();
    m_CurrentTab = tab;
    emit changed();
}

QString DigitalCardInfoUI::ContentText() const
{
    // Until the first card is set there is no current tab, and the hint's empty text is returned.
    return m_TabTexts[std::size_t(m_CurrentTab.value_or(TabIndex_Hint))];
}

}
