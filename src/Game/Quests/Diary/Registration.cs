using Diary;

namespace PlayerData;

public static partial class PlayerService
{
    public static DiaryService DiaryService => Get<DiaryService>();
}
