namespace Tracking;

/// <summary>The parts of the game that contain the reported buttons.</summary>
public static class FirebaseButtonCategory
{
    public const string MAIN_MENU = "main_menu";
    public const string HERO = "hero";
    public const string SHOP = "shop";
    public const string EVENTS = "events";
    public const string BATTLE = "battle";
    public const string AUTO_SKILL = "auto_skill";
    public const string TOWER = "tower";
    public const string EQUIPMENT = "equipment";
    public const string CRATE = "crate";
}
