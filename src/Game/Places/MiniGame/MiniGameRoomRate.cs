namespace MiniGame;

/// <summary>A kind of room, and the weight with which it is picked at random.</summary>
public readonly record struct MiniGameRoomRate(MiniGameRoomType RoomType, float Rate);
