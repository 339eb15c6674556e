namespace MiniGame;

/// <summary>A kind of room and its weight among others.</summary>
public readonly record struct MiniGameRoomRate(MiniGameRoomType RoomType, float Rate);
