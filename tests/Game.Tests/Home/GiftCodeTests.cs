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
    private readonly LogRecorder log = new(LogLevel.Info);

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose()
    {
        log.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Gift_code_works_once_and_each_refusal_has_its_message()
    {
        using var host = new TestHost(folder);
        OpenGiftCodeModal(host);
        SubmitCode(host, "  HeartRose ");
        Assert.Equal(("", 100), (CodeInput(host).Text, Gems));

        SubmitCode(host, "heartrose");
        Assert.Equal(("heartrose", 100), (CodeInput(host).Text, Gems));
        AssertShown(host, "You have used this code already.");

        // The server remembers the code as well, even if the player's own record of it is gone.
        host.RunWithSaving(2);
        Singleton.Of<PlayerSaveLoadService>().PaymentCollection.SaveData(new PlayerPaymentCollection());
        SubmitCode(host, "heartrose");
        Assert.Equal(100, Gems);
        AssertShown(host, "You have used this code already.");

        SubmitCode(host, "heartnose");
        AssertShown(host, "Nobody knows this code.");

        SubmitCode(host, " ");
        AssertShown(host, "Type a code first.");

        host.Platform.Faults.Offline = true;
        SubmitCode(host, "warmfeet");
        AssertShown(host, "This needs the internet.");

        host.Platform.Faults.Offline = false;
        host.Platform.Faults.FailWrites = true;
        SubmitCode(host, "warmfeet");
        AssertShown(host, "The gift room is closed. Try again later.");

        host.Platform.Faults.FailWrites = false;
        SubmitCode(host, "warmfeet");
        Assert.NotEmpty(host.Nodes().OfType<ModalShowRewardUI>());
        Assert.DoesNotContain(log.Lines, static line => line.Contains("warmfeet", StringComparison.OrdinalIgnoreCase));
    }

    [Fact]
    public void Gift_is_granted_once_for_repeated_requests_and_again_if_it_was_not_saved()
    {
        using (var host = new TestHost(folder))
        {
            OpenGiftCodeModal(host);
            host.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST));
            host.Wait(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: true));
        }

        CopyDevice("device", "killed");
        CopyDevice("device", "full");
        using (var host = new TestHost(folder, "full"))
        {
            OpenGiftCodeModal(host);
            host.Game.Storage.Flush();
            var journal = Path.Combine(folder, "full", "journal");
            File.Delete(journal);
            Directory.CreateDirectory(journal);
            host.Wait(Claim());
            host.Wait(static () => Singleton.Of<PlayerSaveLoadService>().HasLastDeviceSaveFailed);
            host.RunWithSaving(2);
            Assert.Equal(100, Gems);
        }

        using (var host = new TestHost(folder))
        {
            OpenGiftCodeModal(host);

            // Both requests are sent at once. The connection breaks before the server learns that the gift is saved.
            host.Platform.Faults.RequestsBeforeFailure = 4;
            host.Wait(Task.WhenAll(Claim(), Claim()));
            host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
            Assert.Equal(100, Gems);
        }

        foreach (var name in (string[])["killed", "device", "killed"])
        {
            using var host = new TestHost(folder, name);
            OpenGiftCodeModal(host);
            host.Wait(Claim());
            host.RunWithSaving(2);
            Assert.Equal(100, Gems);
        }

        static Task Claim() => Singleton.Of<GiftCodeClaimService>().ClaimGiftCode("heartrose");
    }

    [Theory]
    [InlineData("tr-TR")]
    [InlineData("en-US")]
    public void Gift_code_is_sent_in_lower_case_and_signed_in_upper_case_in_any_culture(string culture)
    {
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var host = new TestHost(folder);
        OpenGiftCodeModal(host);
        server.Answer = (200, """{ "code": 0, "data": "{ \"items\": [{ \"type\": 0, \"id\": 1, \"number\": 7 }] }" }""");
        SubmitCode(host, "Kişi Gift");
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
    public void Each_failure_of_the_server_shows_its_message(int status, string body, string message)
    {
        using var server = new GameServer(Path.Combine(folder, "device"), Secret);
        using var host = new TestHost(folder);
        OpenGiftCodeModal(host);
        server.Answer = (status, body);
        SubmitCode(host, "springtime");
        AssertShown(host, message);
        Assert.Equal("springtime", CodeInput(host).Text);
        Assert.DoesNotContain(log.Lines, static line => line.Contains(Secret) || line.Contains("springtime"));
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
        using var host = new TestHost(folder);
        host.StartAsNewPlayer("en");
        PlayerService.CampaignService.CheatState(10105);
        var result = GiftCodeClaimService.AddGiftCodeReward(JsonSerializer.Deserialize<GiftCodeMessage>(gift)!);
        Assert.Equal(isGiven, result.LogicCode == LogicCode.SUCCESS);
        Assert.Equal((gems, stageAfter), (Gems, PlayerService.CampaignService.GetCurrentStage()));
    }

    [Fact]
    public void Gift_can_contain_a_store_pack_without_payment()
    {
        using var host = new TestHost(folder);
        host.StartAsNewPlayer("en");
        var pack = PlayerService.ShopService.GetShopGemPacks()[0].PackData!;
        GiftCodeClaimService.AddGiftCodeReward(new GiftCodeMessage { IAPPack = pack.GameProductId });
        Assert.True(Gems > 0);
    }

    [Fact]
    public void Secret_codes_from_the_local_settings_switch_cheats_on_and_hide_the_interface()
    {
        using (var otherHost = new TestHost(folder, "another device"))
        {
            OpenGiftCodeModal(otherHost);
            SubmitCode(otherHost, "opensesame");
            Assert.False(PlayerService.IsCheating);
        }

        // The settings are in UTF-16, as the shell of Windows writes them.
        Directory.CreateDirectory(Path.Combine(folder, "device"));
        File.WriteAllText(Path.Combine(folder, "device", "appsettings.local.json"),
            """{ "CheatCode": "OpenSesame", "TurnOffUiCode": "Cheese" }""", Encoding.Unicode);
        using var host = new TestHost(folder);
        OpenGiftCodeModal(host);
        host.Platform.Faults.Offline = true;
        SubmitCode(host, "opensesame");
        Assert.Equal(("", true), (CodeInput(host).Text, PlayerService.IsCheating));
        AssertShown(host, "Cheat ACTIVE");
        SubmitCode(host, "OPENSESAME");
        Assert.False(PlayerService.IsCheating);

        var isHidden = false;
        MessengerExtension.Sub(MessageId.turn_off_hub_ui, _ => isHidden = true);
        SubmitCode(host, "cheese");
        Assert.True(isHidden);
    }

    private static void OpenGiftCodeModal(TestHost host)
    {
        host.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_coupon));
    }

    private void CopyDevice(string name, string copy)
    {
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }
    }

    private static TextInput CodeInput(TestHost host) => host.Nodes().OfType<TextInput>().Single();

    /// <summary>Enters a code, presses Enter, and waits until the button can be clicked again.</summary>
    private static void SubmitCode(TestHost host, string code)
    {
        CodeInput(host).Text = code;
        var button = host.Nodes().OfType<BaseButtonUI>().Single(static button => button.Text == "Claim");
        host.Game.Input.Press(Key.Enter);
        host.RunFrames(1);
        host.Wait(() => button.Interactable);
        host.RunFrames(2);
    }

    private static void AssertShown(TestHost host, string message)
    {
        Assert.Contains(message, host.Labels().Select(static label => label.Text));

        // The next toast would be dropped if it came too soon after this one.
        host.RunSeconds(2);
    }
}
