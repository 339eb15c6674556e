namespace Tracking;

/// <summary>Reports how players climb the tower.</summary>
public static class FirebaseTowerTracker
{
    public static void LogTower(int roomType, int floor) => FirebaseEvent.Log(FirebaseEventName.TOWER, () =>
        [new(FirebaseParam.TOWER_ROOM_TYPE, roomType), new(FirebaseParam.TOWER_FLOOR, floor)]);
}
