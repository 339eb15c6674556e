using Character;
using Events;
using Gacha;
using Gameplay;
using Gear;
using UnlockFeature;

namespace Tutorial;

/// <summary>The goal of a tutorial step, or an intermediate goal on the way there, such as to open a sheet.</summary>
/// <param name="TutorialType">The kind of goal.</param>
/// <param name="TargetId">The id of the target, such as a sheet, a stat or a quest, depending on the type.</param>
/// <param name="RequireNumber">The number to reach, such as the level of a stat.</param>
public sealed record TutorialData(TutorialType TutorialType, int TargetId, int RequireNumber)
{
    public static readonly TutorialData None = new(TutorialType.none, 0, 0);

    /// <summary>The key of the text, if the goal is to read a dialog.</summary>
    public string ExtraContent { get; init; } = "";

    /// <summary>
    /// Reads type, target and number, such as click_main_quest_and_enhance_stat:attack:3. For a dialog it reads the
    /// type, the position and the key of the text, such as show_dialog:top:tutorial_alchemy_dialog.
    /// </summary>
    public static TutorialData Read(TableCell cell)
    {
        var type = cell[0].Enum<TutorialType>();
        return type == TutorialType.show_dialog
            ? new TutorialData(type, (int)cell[1].Enum<BoardPosition>(), 1) { ExtraContent = cell[2].Text }
            : new TutorialData(type, ReadTarget(type, cell[1]), cell[2].IsEmpty ? 1 : cell[2].Int);
    }

    private static int ReadTarget(TutorialType type, TableCell target) => type switch
    {
        TutorialType.enhance_stat or TutorialType.click_main_quest_and_enhance_stat => (int)target.Enum<StatType>(),
        TutorialType.open_main_sheet or TutorialType.open_other_sheet => (int)target.Enum<SheetType>(),
        TutorialType.equip_gear => (int)target.Enum<GearType>(),
        TutorialType.summon => (int)target.Enum<GachaType>(),
        TutorialType.enter_dungeon => (int)target.Enum<GameplayMode>(),
        TutorialType.open_expedition_function => (int)target.Enum<ExpeditionType>(),
        TutorialType.open_function_main_menu => (int)target.Enum<FeatureType>(),
        TutorialType.open_event => (int)target.Enum<EventType>(),
        _ => target.IsEmpty ? 0 : target.Int,
    };
}
