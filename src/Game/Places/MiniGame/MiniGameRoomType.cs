namespace MiniGame;

/// <summary>The kinds of room in the mini game. Each floor is one room.</summary>
public enum MiniGameRoomType
{
    normal = 0,
    strange = 1,
    special = 2,
    mysterious = 3,
}
