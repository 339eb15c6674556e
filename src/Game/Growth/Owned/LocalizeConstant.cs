namespace Localize;

/// <summary>Text keys of weapons, armors, rings, skills and pets.</summary>
public static partial class LocalizeConstant
{
    public const string WEAPON_TITLE = "weapon_title_name";
    public const string ARMOR_TITLE = "armor_title_name";
    public const string RING_TITLE = "ring_title_name";
    public const string COPIES = "copies";
    public const string WHEN_EQUIPPED = "when_equipped";
    public const string WHAT_IT_DOES = "what_it_does";
    public const string IN_BATTLE = "in_battle";
    public const string LEADER = "leader";
    public const string REMOVE = "remove";
    public const string CHOOSE_SLOT = "choose_slot";
    public const string UNOWNED_HINT = "unowned_hint";
    public const string QUICK_EQUIP_BEST = "quick_equip_best";
    public const string QUICK_EQUIP_ELSEWHERE = "quick_equip_elsewhere";
}
