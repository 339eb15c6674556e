using System.Globalization;
using Artifact.Message;
using Effect;
using Tracking;
using Treasures;

namespace Artifact;

/// <summary>
/// The player's artifacts. The levels of world lands unlock them, and they are bought with the currency soul.
/// </summary>
public sealed class ArtifactService : PlayerServiceBase<PlayerArtifactCollection>
{
    public ArtifactService()
        : base(Saved.ArtifactCollection)
    {
        Artifacts = new TreasureItems(Config.Artifacts, () => Collection.Artifacts, SavePlayerCollection, EffectGiverType.artifact)
        {
            Money = MoneyType.soul,
            GetPrice = Config.GetArtifactEnhanceCost,
            EnhanceSource = SpendSource.artifact_enhance,
            Enhanced = static () => WorldMessenger.Pub(default(ArtifactEnhanceMessage)),
            Equipped = static _ => WorldMessenger.Pub(default(ArtifactEquippedMessage)),
            NotOwnedCode = LogicCode.ARTIFACT_NOT_OWNED_YET,
            MaxLevelCode = LogicCode.ARTIFACT_MAX_LEVEL,
            NameKey = LocalizeConstant.ARTIFACT_NAME,
            SkillKey = LocalizeConstant.ARTIFACT_SKILL,
            LinkModal = ModalType.modal_artifact_description_detail,
            GetPicture = static artifact => LoadSpriteService.LoadArtifactIcon((ArtifactType)artifact.Kind, artifact.Id),
            Shop = new TreasureShop(
                id => Config.GetUnlockData(id) is { IsMet: false } ? GetArtifactUnlockDescription(id) : "",
                id => Config.GetUnlockData(id)!.BuyCost,
                OnBuyArtifact,
                static id => UIService.OpenModalAsync(ModalType.modal_artifact_reward_receive, args: id).Forget()),
            Kinds = new TreasureKinds(
                static kind => TextOf(LocalizeConstant.ARTIFACT_TYPE_NAME, (ArtifactType)kind),
                static kind => TextOf(LocalizeConstant.ARTIFACT_TYPE_DES, (ArtifactType)kind),
                static kind => LoadSpriteService.LoadArtifactIcon((ArtifactType)kind, TreasureConstant.NONE)),
        };
        UpdateDerivedValues();
    }

    public ArtifactConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<ArtifactConfigData>();

    public TreasureItems Artifacts { get; }

    public bool IsHaveArtifact() => Artifacts.GetOwnedIds().Count > 0;

    /// <summary>Whether the player owns an artifact of a kind of which none is equipped.</summary>
    public bool IsHaveArtifactCanEquip() => Artifacts.GetOwnedIds().Any(id =>
        Artifacts.Find(id) is { } artifact && Artifacts.GetEquippedId(artifact.Kind) == TreasureConstant.NONE);

    /// <summary>Whether the levels of the world lands unlock any artifact.</summary>
    public bool IsAnyArtifactUnlocked() => Config.IsAnyKindUnlocked();

    /// <summary>Whether the player can pay for the first artifact of any unlocked kind.</summary>
    public bool CanBuyFirstOfAnyKind() => Array.Exists(Enum.GetValues<ArtifactType>(), type =>
        Config.GetUnlockDataByArtifactType(type) is { IsMet: true } first &&
        PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.soul, first.BuyCost));

    /// <summary>The text that says which level of which land unlocks an artifact.</summary>
    public string GetArtifactUnlockDescription(int artifactId) => Config.GetUnlockData(artifactId) is { } unlock
        ? Text(LocalizeConstant.ARTIFACT_UNLOCK_DES, TextOf(LocalizeConstant.LAND_ID_X, unlock.LandIdRequire), unlock.LandLevelRequire)
        : "";

    /// <summary>Buys an artifact if its land has the level for it. Doesn't equip it.</summary>
    public ResultCode OnBuyArtifact(int artifactId)
    {
        var unlock = Config.GetUnlockData(artifactId);
        var code = Artifacts.IsOwned(artifactId) ? LogicCode.ARTIFACT_ALREADY_OWNED
            : unlock is null ? LogicCode.ARTIFACT_NOT_HAVE_DATA
            : !unlock.IsMet ? LogicCode.ARTIFACT_NOT_MEET_UNLOCK_CONDITION
            : !PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.soul, unlock.BuyCost) ? LogicCode.NOT_ENOUGH_RESOURCES
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            PlayerService.MoneyService.SubMoney(
                MoneyType.soul, unlock!.BuyCost, SpendSource.artifact_buy, artifactId.ToString(CultureInfo.InvariantCulture));
            Artifacts.Add(Artifacts.Find(artifactId)!, equipsFirst: false);
            WorldMessenger.Pub(default(ArtifactUnlockMessage));
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        return new ResultCode().WithLogicCode(code);
    }

    /// <summary>Gives the player all artifacts, and equips the first of each kind, for the developers' panel.</summary>
    public void CheatAll()
    {
        foreach (var artifact in Config.Artifacts)
        {
            Artifacts.Add(artifact, equipsFirst: true);
        }

        WorldMessenger.Pub(default(ReloadEffectMessage));
    }

    protected override void UpdateDerivedValues() => Artifacts.Reload();
}
