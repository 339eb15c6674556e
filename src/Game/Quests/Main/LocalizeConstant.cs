namespace Localize;

/// <summary>The texts of the quests.</summary>
public static partial class LocalizeConstant
{
    public const string NEW_QUESTS_IN = "new_quests_in";
}
