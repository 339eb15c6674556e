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

    public GiftCodeTests() => Log.Written += Note;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose()
    {
        Log.Written -= Note;
        folder.Dispose();
    }

    [Fact]
    public void What_is_typed_is_unwrapped_once()
    {
        using var stage = new Stage(folder);
        Open(stage);
        Type(stage, "  HeartRose ");
        Assert.Equal(("", 100), (Field(stage).Text, Gems));

        Type(stage, "heartrose");
        Assert.Equal(("heartrose", 100), (Field(stage).Text, Gems));
        AssertSaid(stage, "You have used this code already.");

        // The server remembers the code as well, even if the player's own record of it is gone.
        stage.Pass(2);
        Singleton.Of<PlayerSaveLoadService>().PaymentCollection.SaveData(new PlayerPaymentCollection());
        Type(stage, "heartrose");
        Assert.Equal(100, Gems);
        AssertSaid(stage, "You have used this code already.");

        Type(stage, "heartnose");
        AssertSaid(stage, "Nobody knows this code.");

        Type(stage, " ");
        AssertSaid(stage, "Type a code first.");

        stage.Platform.Faults.Offline = true;
        Type(stage, "warmfeet");
        AssertSaid(stage, "This needs the internet.");

        stage.Platform.Faults.Offline = false;
        stage.Platform.Faults.FailWrites = true;
        Type(stage, "warmfeet");
        AssertSaid(stage, "The gift room is closed. Try again later.");

        stage.Platform.Faults.FailWrites = false;
        Type(stage, "warmfeet");
        Assert.NotEmpty(stage.Nodes().OfType<ModalShowRewardUI>());
        Assert.DoesNotContain(log, static line => line.Contains("warmfeet", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void A_gift_comes_once_however_often_it_is_asked_for_and_again_if_it_was_not_saved()
    {
        using (var stage = new Stage(folder))
        {
            Open(stage);
            stage.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST));
            stage.Wait(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: true));
        }

        Copy("device", "killed");
        Copy("device", "full");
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

            // Both requests are sent at once, and the connection breaks before the server hears that the gift is saved.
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
    public void A_server_hears_small_letters_signed_in_capitals_in_every_country(string culture)
    {
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var stage = new Stage(folder);
        Open(stage);
        server.Answer = (200, """{ "code": 0, "data": "{ \"items\": [{ \"type\": 0, \"id\": 1, \"number\": 7 }] }" }""");
        Type(stage, "Kişi Gift");
        Assert.Equal(7, Gems);

        var (request, body) = Assert.Single(server.Requests);
        Assert.Equal(("POST", "/giftcode/claim", "3"), (request.HttpMethod, request.RawUrl, request.Headers["api_version"]));
        var form = System.Web.HttpUtility.ParseQueryString(body);
        Assert.Equal(["auth_provider", "auth_token", "code", "game_id", "create_time", "hash"], form.AllKeys);
        var player = Singleton.Of<FirebaseService>().GetPlayerId();
        Assert.Equal(("20", player, "kişi gift", "7"), (form["auth_provider"], form["auth_token"], form["code"], form["game_id"]));
        Assert.Equal(HashService.Hash($"20{player}KIŞI GIFT7{form["create_time"]}{Secret}"), form["hash"]);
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
    public void Whatever_goes_wrong_has_its_sentence(int status, string body, string sentence)
    {
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var stage = new Stage(folder);
        Open(stage);
        server.Answer = (status, body);
        Type(stage, "springtime");
        AssertSaid(stage, sentence);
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
    public void A_gift_is_given_whole_or_not_at_all(string gift, bool isGiven, int gems, int stageAfter)
    {
        using var stage = new Stage(folder);
        stage.Begin("en");
        PlayerService.CampaignService.CheatState(10105);
        var result = GiftCodeClaimService.AddGiftCodeReward(JsonSerializer.Deserialize<GiftCodeMessage>(gift)!);
        Assert.Equal(isGiven, result.LogicCode == LogicCode.SUCCESS);
        Assert.Equal((gems, stageAfter), (Gems, PlayerService.CampaignService.GetCurrentStage()));
    }

    [Fact]
    public void A_pack_of_the_store_comes_without_payment()
    {
        using var stage = new Stage(folder);
        stage.Begin("en");
        var pack = PlayerService.ShopService.GetShopGemPacks()[0].PackData!;
        GiftCodeClaimService.AddGiftCodeReward(new GiftCodeMessage { IAPPack = pack.GameProductId });
        Assert.True(Gems > 0);
    }

    [Fact]
    public void The_makers_words_open_their_tools_and_need_settings_of_their_own()
    {
        using (var plain = new Stage(folder, "another device"))
        {
            Open(plain);
            Type(plain, "opensesame");
            Assert.False(PlayerService.IsCheating);
        }

        // In UTF-16, as the shell of Windows writes it.
        Directory.CreateDirectory(Path.Combine(folder, "device"));
        File.WriteAllText(Path.Combine(folder, "device", "appsettings.local.json"),
            """{ "CheatCode": "OpenSesame", "TurnOffUiCode": "Cheese" }""", Encoding.Unicode);
        using var stage = new Stage(folder);
        Open(stage);
        stage.Platform.Faults.Offline = true;
        Type(stage, "opensesame");
        Assert.Equal(("", true), (Field(stage).Text, PlayerService.IsCheating));
        AssertSaid(stage, "Cheat ACTIVE");
        Type(stage, "OPENSESAME");
        Assert.False(PlayerService.IsCheating);

        var isHidden = false;
        MessengerExtension.Sub(MessageId.turn_off_hub_ui, _ => isHidden = true);
        Type(stage, "cheese");
        Assert.True(isHidden);
    }

    private static void Open(Stage stage)
    {
        stage.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        stage.Begin("en");
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_coupon));
    }

    private void Copy(string name, string copy)
    {
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }
    }

    private static TextInput Field(Stage stage) => stage.Nodes().OfType<TextInput>().Single();

    /// <summary>Types a code, presses Enter, and waits until the button can be pressed again.</summary>
    private static void Type(Stage stage, string code)
    {
        Field(stage).Text = code;
        var button = stage.Nodes().OfType<BaseButtonUI>().Single(static button => button.Text == "Claim");
        stage.Game.Input.Press(Key.Enter);
        stage.Frames(1);
        stage.Wait(() => button.Interactable);
        stage.Frames(2);
    }

    private static void AssertSaid(Stage stage, string sentence)
    {
        Assert.Contains(sentence, stage.Texts().Select(static label => label.Text));

        // A toast that follows another one too closely is left out.
        stage.Seconds(2);
    }

    private void Note(LogLevel level, string text) => log.Add(text);
}
