using Ads;
using Character;
using FirebaseBackend;
using Gacha;
using Tracking;

namespace Game.Tests.Player;

/// <summary>
/// A save folder and its cloud as the game of May 2026 wrote them. Later versions must always read them.
/// </summary>
public sealed class OldSaveFolderTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Save_folder_of_an_old_version_is_loaded_and_synchronised(bool haveInternet)
    {
        CopyFolder(Path.Combine(AppContext.BaseDirectory, "Player", "SavedFolder"), folder);
        for (var start = 0; start < 3; start++)
        {
            using var device = new TestHost(folder, "device", new DateTime(2026, 5, 5 + start, 12, 0, 0, DateTimeKind.Utc));
            device.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet));
            Assert.Equal("rose@home", Singleton.Of<FirebaseService>().GetEmail());
            Assert.Equal("vi", LocalizeService.GetLanguageSelected());
            var saves = Singleton.Of<PlayerSaveLoadService>();
            Assert.Equal(LogicCode.SUCCESS, device.Wait(saves.LoadDataAfterFinishLogin(haveInternet)).LogicCode);
            Assert.False(device.Game.Storage.HasLostData);

            Assert.Equal(new BigNumber(UnitType.B, 12.5), PlayerService.MoneyService.GetMoney(MoneyType.gold));
            Assert.Equal(51800 + start, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger());
            Assert.Equal((102, 17), (PlayerService.HeroService.GetHeroUsing(), PlayerService.HeroService.GetHeroLevel(102)));
            Assert.Equal(120, PlayerService.PlayerStatsService.GetStatLevel(StatType.attack));
            Assert.Equal(10307, PlayerService.CampaignService.GetCurrentStage());
            Assert.Equal(40, PlayerService.QuestService.GetCurrentMainQuestId());
            Assert.Equal(45, PlayerService.GachaService.GetNumberOfGacha(GachaType.skill));
            Assert.Equal(
                (2, 11), (PlayerService.GearService.Weapons.GetFragmentOwned(6), PlayerService.PetService.Pets.GetFragmentOwned(1)));
            Assert.True(PlayerService.PaymentService.IsDelivered("a payment") && PlayerService.TutorialService.IsPlayStoryGame());
            Assert.InRange(Singleton.Of<AdsService>().GetRemoveAdRemainTime(), (28 - start) * 86400, (30 - start) * 86400);
            Assert.Equal(1, Singleton.Of<TrackingService>().GetIAPCount());

            saves.IsStart = true;
            PlayerService.MoneyService.AddMoney(MoneyType.gem, 1);
            device.RunWithSaving(61);
            Assert.False(saves.IsConflicted);
        }
    }

    private static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var target = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
    }
}
