using Cheat;
using Tracking;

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
        Exists = static id => Enum.IsDefined((MoneyType)id),
        PictureKey = static id => LoadSpriteService.LoadCurrencyIcon((MoneyType)id),
        CardKey = static id => LoadSpriteService.LoadHolderRaritySprite((MoneyType)id switch
        {
            MoneyType.gold or MoneyType.dungeon_gold_key or MoneyType.trophy => RarityEnum.legendary,
            MoneyType.gem or MoneyType.mini_game_magic_wand => RarityEnum.mythic,
            MoneyType.trait_key or MoneyType.crystal or MoneyType.zodiac_ticket or MoneyType.dungeon_gem_key => RarityEnum.epic,
            MoneyType.ore or MoneyType.mini_game_torch or MoneyType.relic => RarityEnum.common,
            MoneyType.elder_stone or MoneyType.candy or MoneyType.ring_dust => RarityEnum.uncommon,
            _ => RarityEnum.rare,
        }),
        ExplanationKey = KeyWithName<MoneyType>(LocalizeConstant.PREVIEW_MONEY),
        GiveToPlayer = static reward =>
            PlayerService.MoneyService.AddMoney((MoneyType)reward.ResourceId, reward.ResourceBigNumber),
        GetRemainValue = static id => PlayerService.MoneyService.GetMoney((MoneyType)id).GetValueInDouble(),
    };

    public ResourceKind AllDungeonKey { get; } = new(ResourceType.all_dungeon_key)
    {
        PictureKey = static _ => LoadSpriteService.LoadAllDungeonKeyIcon(),
        ExplanationKey = static _ => LocalizeConstant.PREVIEW_ALL_DUNGEON_KEY,
        GiveToPlayer = static reward => PlayerService.MoneyService.AddAllDungeonKey(reward.ResourceBigNumber),
    };
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Money { get; } = new(CheatRowType.money, "Money", static row =>
    {
        var type = row.AddChoice([.. Enum.GetValues<MoneyType>().Where(static type => type != MoneyType.none)]);
        var unit = row.AddChoice<UnitType>();
        var amount = row.AddNumber("amount", "Value wrong format int");
        row.AddButton("Set", () => PlayerService.MoneyService.SetMoney(type.Value, ReadAmount()));
        row.AddButton("Take", () => PlayerService.MoneyService.SubMoney(type.Value, ReadAmount(), SpendSource.cheat, ""));

        BigNumber ReadAmount()
        {
            CheatException.ThrowIfOutside(amount.Value, 0, int.MaxValue, "Money");
            return new BigNumber(unit.Value, amount.Value);
        }
    })
    {
        GivePlenty = static () =>
        {
            foreach (var type in Enum.GetValues<MoneyType>().Where(static type => type != MoneyType.none))
            {
                PlayerService.MoneyService.SetMoney(type, new BigNumber(UnitType.A, 50));
            }

            PlayerService.MoneyService.SetMoney(MoneyType.gold, new BigNumber(UnitType.F, 128.4));
        },
    };
}
