using System.Globalization;
using System.Text;
using System.Text.Json;
using Authentication;
using Core.Toolkit.Hash;
using FirebaseBackend;
using GiftCodeClient;
using IAP;
using Login;
using Messengers;

namespace Game.Tests.Home;

public sealed class GiftCodeTests : IDisposable
{
    private const string Secret = "a secret of this installation";

    private readonly TempFolder folder = new();
    private readonly List<string> log = [];

    public GiftCodeTests() => Log.Written += Record;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose()
    {
        Log.Written -= Record;
        folder.Dispose();
    }

    [Fact]
    public void Gift_code_works_once_and_each_refusal_has_its_message()
    {
        using var stage = new Stage(folder);
        Open(stage);
        SubmitCode(stage, "  HeartRose ");
        Assert.Equal(("", 100), (Field(stage).Text, Gems));

        SubmitCode(stage, "heartrose");
        Assert.Equal(("heartrose", 100), (Field(stage).Text, Gems));
        AssertShown(stage, "You have used this code already.");

        // The server remembers the code as well, even if the player's own record of it is gone.
        stage.Pass(2);
        Singleton.Of<PlayerSaveLoadService>().PaymentCollection.SaveData(new PlayerPaymentCollection());
        SubmitCode(stage, "heartrose");
        Assert.Equal(100, Gems);
        AssertShown(stage, "You have used this code already.");

        SubmitCode(stage, "heartnose");
        AssertShown(stage, "Nobody knows this code.");

        SubmitCode(stage, " ");
        AssertShown(stage, "Type a code first.");

        stage.Platform.Faults.Offline = true;
        SubmitCode(stage, "warmfeet");
        AssertShown(stage, "This needs the internet.");

        stage.Platform.Faults.Offline = false;
        stage.Platform.Faults.FailWrites = true;
        SubmitCode(stage, "warmfeet");
        AssertShown(stage, "The gift room is closed. Try again later.");

        stage.Platform.Faults.FailWrites = false;
        SubmitCode(stage, "warmfeet");
        Assert.NotEmpty(stage.Nodes().OfType<ModalShowRewardUI>());
        Assert.DoesNotContain(log, static line => line.Contains("warmfeet", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void Gift_is_granted_once_for_repeated_requests_and_again_if_it_was_not_saved()
    {
        using (var stage = new Stage(folder))
        {
            Open(stage);
            stage.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST));
            stage.Wait(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: true));
        }

        CopyDevice("device", "killed");
        CopyDevice("device", "full");
        using (var stage = new Stage(folder, "full"))
        {
            Open(stage);
            stage.Game.Storage.Flush();
            var journal = Path.Combine(folder, "full", "journal");
            File.Delete(journal);
            Directory.CreateDirectory(journal);
            stage.Wait(Claim());
            stage.Wait(static () => Singleton.Of<PlayerSaveLoadService>().IsFailing);
            stage.Pass(2);
            Assert.Equal(100, Gems);
        }

        using (var stage = new Stage(folder))
        {
            Open(stage);

            // Both requests are sent at once. The connection breaks before the server learns that the gift is saved.
            stage.Platform.Faults.DeadAfter = 4;
            stage.Wait(Task.WhenAll(Claim(), Claim()));
            stage.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
            Assert.Equal(100, Gems);
        }

        foreach (var name in (string[])["killed", "device", "killed"])
        {
            using var stage = new Stage(folder, name);
            Open(stage);
            stage.Wait(Claim());
            stage.Pass(2);
            Assert.Equal(100, Gems);
        }

        static Task Claim() => Singleton.Of<GiftCodeClaimService>().ClaimGiftCode("heartrose");
    }

    [Theory]
    [InlineData("tr-TR")]
    [InlineData("en-US")]
    public void Code_is_sent_in_lower_case_and_signed_in_upper_case_in_any_culture(string culture)
    {
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var stage = new Stage(folder);
        Open(stage);
        server.Answer = (200, """{ "code": 0, "data": "{ \"items\": [{ \"type\": 0, \"id\": 1, \"number\": 7 }] }" }""");
        SubmitCode(stage, "Kişi Gift");
        Assert.Equal(7, Gems);

        var (request, body) = Assert.Single(server.Requests);
        Assert.Equal(("POST", "/giftcode/claim", "3"), (request.HttpMethod, request.RawUrl, request.Headers["api_version"]));
        var form = System.Web.HttpUtility.ParseQueryString(body);
        Assert.Equal(["auth_provider", "auth_token", "code", "game_id", "create_time", "hash"], form.AllKeys);
        var playerId = Singleton.Of<FirebaseService>().GetPlayerId();
        Assert.Equal(("20", playerId, "kişi gift", "7"), (form["auth_provider"], form["auth_token"], form["code"], form["game_id"]));
        Assert.Equal(HashService.Hash($"20{playerId}KIŞI GIFT7{form["create_time"]}{Secret}"), form["hash"]);
    }

    [Theory]
    [InlineData(200, """{ "code": 52 }""", "This code has run out. It went home.")]
    [InlineData(403, """{ "code": 51 }""", "You have used this code already.")]
    [InlineData(200, """{ "code": 777, "data": "{}" }""", "This code does not work.")]
    [InlineData(500, "<html>", "The gift did not come through. Try again.")]
    [InlineData(200, """{ "code": 0, "data": {} }""", "The gift did not come through. Try again.")]
    [InlineData(200, """{ "code": 0 }""", "This code holds no gift.")]
    [InlineData(200, """{ "code": 0, "data": "gold!" }""", "This code holds no gift.")]
    [InlineData(200, """{ "code": 0, "data": "null" }""", "This code holds no gift.")]
    public void Each_failure_has_its_message(int status, string body, string message)
    {
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var stage = new Stage(folder);
        Open(stage);
        server.Answer = (status, body);
        SubmitCode(stage, "springtime");
        AssertShown(stage, message);
        Assert.Equal("springtime", Field(stage).Text);
        Assert.DoesNotContain(log, static line => line.Contains(Secret) || line.Contains("springtime"));
    }

    /// <summary>
    /// A gift, whether it is accepted, and the gems and the stage that a player on stage 1-5 has then.
    /// </summary>
    [Theory]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }], "campaign": 10203 }""", true, 5, 10203)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }], "campaign": 10102 }""", true, 5, 10105)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }], "campaign": 20011 }""", true, 5, 10105)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }, { "type": 999, "id": 1, "number": 5 }], "campaign": 10203 }""", false, 0, 10105)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }], "iap_pack": "no_such_pack", "campaign": 10203 }""", false, 0, 10105)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": -5 }] }""", false, 0, 10105)]
    [InlineData("""{ "items": [] }""", false, 0, 10105)]
    [InlineData("""{ "items": [{ "type": 0, "id": 1, "number": 5 }, null] }""", false, 0, 10105)]
    public void Gift_is_granted_completely_or_not_at_all(string gift, bool isGiven, int gems, int stageAfter)
    {
        using var stage = new Stage(folder);
        stage.Begin("en");
        PlayerService.CampaignService.CheatState(10105);
        var result = GiftCodeClaimService.AddGiftCodeReward(JsonSerializer.Deserialize<GiftCodeMessage>(gift)!);
        Assert.Equal(isGiven, result.LogicCode == LogicCode.SUCCESS);
        Assert.Equal((gems, stageAfter), (Gems, PlayerService.CampaignService.GetCurrentStage()));
    }

    [Fact]
    public void Gift_can_contain_a_store_pack_without_payment()
    {
        using var stage = new Stage(folder);
        stage.Begin("en");
        var pack = PlayerService.ShopService.GetShopGemPacks()[0].PackData!;
        GiftCodeClaimService.AddGiftCodeReward(new GiftCodeMessage { IAPPack = pack.GameProductId });
        Assert.True(Gems > 0);
    }

    [Fact]
    public void Secret_codes_from_the_local_settings_switch_cheats_on_and_hide_the_interface()
    {
        using (var otherStage = new Stage(folder, "another device"))
        {
            Open(otherStage);
            SubmitCode(otherStage, "opensesame");
            Assert.False(PlayerService.IsCheating);
        }

        // In UTF-16, as the shell of Windows writes it.
        Directory.CreateDirectory(Path.Combine(folder, "device"));
        File.WriteAllText(Path.Combine(folder, "device", "appsettings.local.json"),
            """{ "CheatCode": "OpenSesame", "TurnOffUiCode": "Cheese" }""", Encoding.Unicode);
        using var stage = new Stage(folder);
        Open(stage);
        stage.Platform.Faults.Offline = true;
        SubmitCode(stage, "opensesame");
        Assert.Equal(("", true), (Field(stage).Text, PlayerService.IsCheating));
        AssertShown(stage, "Cheat ACTIVE");
        SubmitCode(stage, "OPENSESAME");
        Assert.False(PlayerService.IsCheating);

        var isHidden = false;
        MessengerExtension.Sub(MessageId.turn_off_hub_ui, _ => isHidden = true);
        SubmitCode(stage, "cheese");
        Assert.True(isHidden);
    }

    private static void Open(Stage stage)
    {
        stage.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        stage.Begin("en");
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_coupon));
    }

    private void CopyDevice(string name, string copy)
    {
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }
    }

    private static TextInput Field(Stage stage) => stage.Nodes().OfType<TextInput>().Single();

    /// <summary>Enters a code, presses Enter, and waits until the button can be clicked again.</summary>
    private static void SubmitCode(Stage stage, string code)
    {
        Field(stage).Text = code;
        var button = stage.Nodes().OfType<BaseButtonUI>().Single(static button => button.Text == "Claim");
        stage.Game.Input.Press(Key.Enter);
        stage.Frames(1);
        stage.Wait(() => button.Interactable);
        stage.Frames(2);
    }

    private static void AssertShown(Stage stage, string message)
    {
        Assert.Contains(message, stage.Texts().Select(static label => label.Text));

        // The next toast would be dropped if it came too soon after this one.
        stage.Seconds(2);
    }

    private void Record(LogLevel level, string text) => log.Add(text);
}
