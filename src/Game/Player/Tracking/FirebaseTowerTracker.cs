namespace Tracking;

/// <summary>Reports the rooms and floors that players clear in the mini game.</summary>
public static class FirebaseTowerTracker
{
    public static void LogTower(int roomType, int floor) => FirebaseEvent.Log(FirebaseEventName.TOWER, () =>
        [new(FirebaseParam.TOWER_ROOM_TYPE, roomType), new(FirebaseParam.TOWER_FLOOR, floor)]);
}
