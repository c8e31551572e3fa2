#include "editor/piece_palettes.h"

#include "audio/audio_kit.h"
#include "data/levels/level_grids.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/thing_catalogue.h"
#include "editor/board_editor_scene.h"
#include "editor/piece_pictures.h"
#include "editor/piece_records.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/info_card.h"
#include "hud/monster_words.h"
#include "hud/panel/cell_inspector.h"
#include "rules/fight/foe_strength.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

#include <utility>

RECORD(Carousel)
    .field("before", &Carousel::before)
    .field("chosen", &Carousel::chosen)
    .field("after", &Carousel::after);

MODULE(PiecePalette)
    .field("carousel", &PiecePalette::carousel)
    .field("previewAnchor", &PiecePalette::previewAnchor)
    .field("stockLabel", &PiecePalette::stockLabel)
    .field("stockWords", &PiecePalette::stockWords)
    .field("levelWords", &PiecePalette::levelWords)
    .field("limitSwitch", &PiecePalette::limitSwitch)
    .field("badgeSwitch", &PiecePalette::badgeSwitch)
    .field("badgeWords", &PiecePalette::badgeWords);

MODULE(MonsterPalette)
    .inherits<PiecePalette>()
    .field("levelLabel", &MonsterPalette::levelLabel)
    .field("healthLabel", &MonsterPalette::healthLabel)
    .field("attackLabel", &MonsterPalette::attackLabel)
    .field("defenceLabel", &MonsterPalette::defenceLabel)
    .field("fireBossSwitch", &MonsterPalette::fireBossSwitch)
    .field("darkBossSwitch", &MonsterPalette::darkBossSwitch)
    .message("StepKind", &MonsterPalette::StepKind)
    .message("StepLevel", &MonsterPalette::StepLevel)
    .message("ToggleBoss", &MonsterPalette::ToggleBoss);

MODULE(ItemPalette).inherits<PiecePalette>().message("Step", &ItemPalette::Step);

namespace {

constexpr Color full = {1, 1, 1, 1}, soldOut = {1, 1, 1, 0.3f};

int Wrapped(int place, int count) {
    return (place % count + count) % count;
}

} // namespace

void Carousel::Show(const std::string& beforePath, const std::string& chosenPath,
                    const std::string& afterPath) {
    before->SetSprite(Resources::Load<SpriteAsset>(beforePath));
    chosen->SetSprite(Resources::Load<SpriteAsset>(chosenPath));
    after->SetSprite(Resources::Load<SpriteAsset>(afterPath));
}

Ref<InfoCard> PiecePalette::ShowPreview(const Ref<Prefab>& card, const List<int>& numbers,
                                        const std::string& title) {
    DestroyNow(preview);
    preview = PlaceAt(previewAnchor, card, editor.gameObject);
    Ref<InfoCard> words = preview->GetComponent<InfoCard>();
    words->Fill(numbers);
    if (!title.empty()) Write(words->title, title);
    return words;
}

void PiecePalette::ShowStock(int left, bool mayMove) {
    const bool limited = editor.stock.limited;
    Write(stockLabel, Replaced(limited ? stockWords : levelWords, "#",
                               ToText(limited ? std::max(left, 0) : editor.stock.HeroLevel())));
    carousel.chosen->SetColor(!limited || left > 0 ? full : soldOut);
    limitSwitch->SetSpriteAndCollection("editor", limited ? "limits-on" : "limits-off");
    const bool asks = InPlay.mode != Modes::Puzzle && mayMove;
    badgeSwitch->gameObject->SetActive(asks);
    Write(badgeWords, !asks                  ? ""
                      : editor.newPiecesMove ? "Starts somewhere new each time"
                                             : "Stays where you put it");
    badgeSwitch->SetSpriteAndCollection("editor", editor.newPiecesMove ? "objects-on" : "objects-off");
}

// ---- monsters ----

void MonsterPalette::Reset() {
    kind = 0;
    level = 1;
    // A look that no boss has brought was chosen by the player.
    chosenStyle = 0;
    const int style = std::exchange(InPlay.level.style, 0);
    FindBoss(InPlay);
    if (InPlay.level.style == 0) chosenStyle = style;
}

Piece MonsterPalette::Chosen() const {
    return Piece::OfMonster(kind, level, editor.newPiecesMove && kind != MonsterKinds::WallFace);
}

void MonsterPalette::Refresh() {
    level = editor.stock.FindLevel(std::min(level, editor.stock.Levels()), 1);
    carousel.Show(MonsterPicture(Wrapped(kind - 1, kinds), level), MonsterPicture(kind, level),
                  MonsterPicture(Wrapped(kind + 1, kinds), level));
    carousel.before->SetColor(editor.stock.limited && !editor.stock.HasAnyMonster() ? soldOut : full);
    carousel.after->SetColor(carousel.before->GetColor());

    // The strength that the board will show, except for changes for bosses and for the first levels.
    Foe foe;
    foe.kind = kind;
    foe.world = InPlay.world;
    foe.grade = GradeOfLevel(level);
    foe.localLevel = level;
    foe.level = level + LevelsBefore(InPlay.world);
    const MonsterStrength strength = StrengthOfMonster(InPlay, kind, level, foe.grade);
    const Ref<InfoCard> card = ShowPreview(Resources::Load<Prefab>("widgets/card"), {}, NameOf(foe));
    card->picture->SetSprite(Resources::Load<SpriteAsset>(PictureOf(foe, false)));
    Write(card->labels[0], WordsAbout(InPlay, foe));
    Write(levelLabel, ToText(foe.level));
    Write(healthLabel, ToText(strength.health));
    Write(attackLabel, ToText(strength.attack));
    Write(defenceLabel, ToText(strength.defence));
    fireBossSwitch->SetColor(chosenStyle == 1 ? full : soldOut);
    darkBossSwitch->SetColor(chosenStyle == 2 ? full : soldOut);
    ShowStock(editor.stock.MonstersLeft(level), kind != MonsterKinds::WallFace);
}

void MonsterPalette::StepKind(int step) {
    AudioKit::Play("click");
    kind = Wrapped(kind + step, kinds);
    Refresh();
}

void MonsterPalette::StepLevel(int step) {
    AudioKit::Play("click");
    level = editor.stock.FindLevel(Wrapped(level - 1 + step, editor.stock.Levels()) + 1, step);
    Refresh();
}

void MonsterPalette::ToggleBoss(int style) {
    AudioKit::Play("click");
    chosenStyle = chosenStyle == 0 ? style : 0;
    kinds = MonsterKinds::Giant + chosenStyle;
    kind = std::min(kind, kinds - 1);
    editor.BuildBoard();
}

// ---- items ----

void ItemPalette::Reset() {
    item = 0;
}

Piece ItemPalette::Chosen() const {
    const int kind = KindsOnPalette()[item];
    return Piece::OfItem(kind, 0, editor.newPiecesMove && KindOfThing(kind).mayMove);
}

void ItemPalette::Refresh() {
    const int count = editor.stock.Items();
    item = editor.stock.FindItem(item, 1);
    const auto pictureOf = [](int place) { return ItemPicture(KindsOnPalette()[place]); };
    const int kind = KindsOnPalette()[item];
    const int before = Wrapped(item - 1, count), after = Wrapped(item + 1, count);
    carousel.Show(pictureOf(before), pictureOf(item), pictureOf(after));
    carousel.before->SetColor(editor.stock.HasItem(before) ? full : soldOut);
    carousel.after->SetColor(editor.stock.HasItem(after) ? full : soldOut);
    const Ref<InfoCard> card = ShowPreview(CardOfItem(kind), CellInspector::NumbersOfItem(kind));
    if (kind == ItemKinds::Merchant || kind == ItemKinds::Trader)
        Write(card->labels[0], "Sells two items you choose, for " + PieceRecords::NameOfCurrency(kind));
    ShowStock(editor.stock.ItemsLeft(item), KindOfThing(kind).mayMove);
}

void ItemPalette::Choose(int kind) {
    item = KindsOnPalette().IndexOf(kind);
    Refresh();
}

void ItemPalette::Step(int step) {
    AudioKit::Play("click");
    item = editor.stock.FindItem(Wrapped(item + step, editor.stock.Items()), step);
    Refresh();
}
