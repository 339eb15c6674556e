namespace PlayerData;

public static partial class PlayerService
{
    public static MoneyService MoneyService => Get<MoneyService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerMoneyCollection> MoneyCollection { get; } = new("player_moneys");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Money { get; } = new(ResourceType.money)
    {
        Receive = static reward =>
            PlayerService.MoneyService.AddMoney((MoneyType)reward.ResourceId, reward.ResourceBigNumber),
        GetRemainValue = static id => PlayerService.MoneyService.GetMoney((MoneyType)id).GetValueInDouble(),
    };

    public ResourceKind AllDungeonKey { get; } = new(ResourceType.all_dungeon_key)
    {
        Receive = static reward => PlayerService.MoneyService.AddAllDungeonKey(reward.ResourceBigNumber),
    };
}
