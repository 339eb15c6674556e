using Authentication;
using FirebaseBackend;
using Login;
using Platform;

namespace Game.Tests.Player;

public sealed class LoginTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Guest_keeps_the_same_id_until_they_sign_out()
    {
        string guestId;
        using (var device = Start())
        {
            Assert.Equal("", Firebase.GetPlayerId());
            Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.LOGIN_GUEST));
            guestId = Firebase.GetPlayerId();
            Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.LOGIN_GUEST));
            Assert.Equal(guestId, Firebase.GetPlayerId());
            Assert.True(Firebase.GetFirebaseUser()!.IsAnonymous);
        }

        using (var device = Start())
        {
            Assert.Equal(guestId, Firebase.GetPlayerId());
            Assert.Equal(LogicCode.SUCCESS, Firebase.SignOut().LogicCode);
            Assert.Equal("", Firebase.GetPlayerId());
            Login(device, AuthMethod.LOGIN_GUEST);
            Assert.NotEqual(guestId, Firebase.GetPlayerId());
        }
    }

    [Fact]
    public void Device_id_is_created_once_per_folder()
    {
        var deviceIds = new List<string>();
        foreach (var folderName in (string[])["one", "two", "one"])
        {
            using var device = new TestHost(folder, folderName);
            deviceIds.Add(device.Platform.DeviceId);
        }

        Assert.Equal(deviceIds[0], deviceIds[2]);
        Assert.NotEqual(deviceIds[0], deviceIds[1]);
    }

    [Fact]
    public void New_account_is_bound_to_the_guest_and_signs_in_the_same_player_elsewhere()
    {
        string playerId;
        using (var device = Start("one"))
        {
            Login(device, AuthMethod.LOGIN_GUEST);
            playerId = Firebase.GetPlayerId();
            Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.BINDING_GOOGLE, "Rose", "rose@home"));
            Assert.Equal(playerId, Firebase.GetPlayerId());
            Assert.Equal("rose@home", Firebase.GetEmail());
            Assert.Contains("google", Assert.Single(Firebase.GetFirebaseUser()!.Providers).ProviderId);
        }

        using (var device = Start("two"))
        {
            Login(device, AuthMethod.LOGIN_GUEST);
            Assert.NotEqual(playerId, Firebase.GetPlayerId());

            // The player types the name as if it were new, and still gets the account that exists.
            Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.BINDING_GOOGLE, "rose"));
            Assert.Equal(playerId, Firebase.GetPlayerId());
        }
    }

    [Fact]
    public void First_account_needs_only_a_name_and_the_enter_key()
    {
        using var device = Start();
        device.StartAsNewPlayer("en");
        var choice = new AccountDialog.Chooser().Choose("google.com", []);
        device.RunSeconds(1);
        device.Game.Input.Type("Rose");
        device.Game.Input.Press(Key.Enter);
        Assert.Equal("Rose", device.Wait(choice)?.Name);
    }

    [Fact]
    public void Cancelled_and_offline_sign_ins_fail_and_keep_the_guest()
    {
        using var device = Start();
        Login(device, AuthMethod.LOGIN_GUEST);
        var guestId = Firebase.GetPlayerId();

        Assert.Equal(LogicCode.LOGIN_GOOGLE_FAILED, Login(device, AuthMethod.LOGIN_GOOGLE, name: null));
        Assert.Equal(LogicCode.FAILED, Login(device, AuthMethod.LOGIN_APPLE, name: null));
        Assert.Equal(LogicCode.FAILED, Login(device, AuthMethod.LOGIN_FACEBOOK));
        device.Platform.Faults.Offline = true;
        Assert.Equal(LogicCode.NEED_CONNECT_INTERNET, Login(device, AuthMethod.BINDING_GOOGLE, "Rose"));
        Assert.Equal(LogicCode.NEED_CONNECT_INTERNET, Login(device, AuthMethod.LOGIN_FACEBOOK));
        Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.LOGIN_AUTO));
        Assert.Equal(guestId, Firebase.GetPlayerId());
    }

    [Theory]
    [InlineData(0, LogicCode.LOGIN_GOOGLE_FAILED)]
    [InlineData(1, LogicCode.LOGIN_GOOGLE_FAILED)]
    [InlineData(2, LogicCode.BINDING_GOOGLE_FAILED)]
    [InlineData(3, LogicCode.SUCCESS)]
    public void Guest_stays_signed_in_whichever_request_of_binding_fails(int requestsBeforeFailure, int expectedCode)
    {
        using var device = Start();
        Login(device, AuthMethod.LOGIN_GUEST);
        var guestId = Firebase.GetPlayerId();

        device.Platform.Faults.RequestsBeforeFailure = requestsBeforeFailure;
        Assert.Equal(expectedCode, Login(device, AuthMethod.BINDING_GOOGLE, "Rose", "rose@home"));

        Assert.Equal(guestId, Firebase.GetPlayerId());
        Assert.Equal(expectedCode != LogicCode.SUCCESS, Firebase.GetFirebaseUser()!.IsAnonymous);
    }

    [Fact]
    public void Apple_account_is_bound_to_a_player_with_an_account_but_replaces_a_guest()
    {
        using var device = Start();
        Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
        var playerId = Firebase.GetPlayerId();
        Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.LOGIN_APPLE, "Bramble"));
        Assert.Equal(playerId, Firebase.GetPlayerId());
        Assert.Equal(2, Firebase.GetFirebaseUser()!.Providers.Count);

        Firebase.SignOut();
        Login(device, AuthMethod.LOGIN_GUEST);
        Assert.Equal(LogicCode.SUCCESS, Login(device, AuthMethod.LOGIN_APPLE, "Bramble"));
        Assert.Equal(playerId, Firebase.GetPlayerId());

        Firebase.SignOut();
        Login(device, AuthMethod.LOGIN_GOOGLE, "Thorn");
        Assert.Equal(LogicCode.BINDING_GOOGLE_CREDENTIAL_ALREADY_IN_USE, Login(device, AuthMethod.LOGIN_APPLE, "Bramble"));
    }

    [Fact]
    public void Unbound_account_can_be_bound_to_another_player()
    {
        using var device = Start();
        Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
        var playerId = Firebase.GetPlayerId();

        Assert.Equal(LogicCode.SUCCESS, device.Wait(Firebase.UnbindingGoogleAccount()).LogicCode);
        Assert.Equal(LogicCode.FAILED, device.Wait(Firebase.UnbindingGoogleAccount()).LogicCode);
        Assert.Equal(playerId, Firebase.GetPlayerId());
        Assert.True(Firebase.GetFirebaseUser()!.IsAnonymous);

        Firebase.SignOut();
        Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
        Assert.NotEqual(playerId, Firebase.GetPlayerId());
    }

    [Fact]
    public void Deleted_account_cannot_be_used_on_another_device()
    {
        var heroDocument = new Dictionary<string, object?> { ["hero"] = 101L };
        using (var other = Start("other"))
        {
            Login(other, AuthMethod.LOGIN_GOOGLE, "Rose");
        }

        string playerId;
        using (var device = Start("one"))
        {
            Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
            playerId = Firebase.GetPlayerId();
            device.Wait(Firebase.GetDocument("player_heroes", playerId).Set(heroDocument));

            device.Now += TimeSpan.FromHours(1);
            var accounts = device.Platform.Accounts;
            Assert.Equal(AuthError.RequiresRecentLogin,
                Assert.Throws<AuthException>(() => device.Wait(accounts.Delete())).Error);
            device.Wait(accounts.Reauthenticate(new("google.com", accounts.CurrentUser!.Providers[0].Token)));
            device.Wait(accounts.Delete());

            Assert.Equal("", Firebase.GetPlayerId());
            Assert.Equal(CloudAnswer.Absent, device.Wait(Firebase.GetDocument("player_heroes", playerId).Get()).Answer);
        }

        using (var other = Start("other", haveInternet: false))
        {
            Assert.Equal(playerId, Firebase.GetPlayerId());
            Assert.Throws<CloudException>(() => other.Wait(Firebase.GetDocument("player_heroes", playerId).Set(heroDocument)));
        }

        using (var other = Start("other"))
        {
            Assert.Equal("", Firebase.GetPlayerId());
            Login(other, AuthMethod.LOGIN_GOOGLE, "Rose");
            Assert.NotEqual(playerId, Firebase.GetPlayerId());
        }
    }

    [Fact]
    public void Player_id_survives_an_emptied_cloud()
    {
        string playerId;
        using (var device = Start())
        {
            Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
            playerId = Firebase.GetPlayerId();
        }

        Directory.Delete(Path.Combine(folder, "cloud"), recursive: true);
        using (Start())
        {
            Assert.Equal(playerId, Firebase.GetPlayerId());
        }

        using (var device = Start("new"))
        {
            Login(device, AuthMethod.LOGIN_GOOGLE, "Rose");
            Assert.Equal(playerId, Firebase.GetPlayerId());
        }
    }

    [Fact]
    public void Game_starts_without_a_cloud_that_cannot_be_opened()
    {
        string playerId;
        using (var device = Start())
        {
            Login(device, AuthMethod.LOGIN_GUEST);
            playerId = Firebase.GetPlayerId();
        }

        Directory.Delete(Path.Combine(folder, "cloud"), recursive: true);
        File.WriteAllText(Path.Combine(folder, "cloud"), "A file where the folder should be.");
        using (var device = Start())
        {
            Assert.Null(FirebaseService.RemoteConfig);
            Assert.Equal(playerId, Firebase.GetPlayerId());
            Assert.Equal(CloudAnswer.Failed, device.Wait(Firebase.GetDocument("a", playerId).Get()).Answer);
        }

        using (var device = Start("new"))
        {
            Assert.Equal(LogicCode.FAILED, Login(device, AuthMethod.LOGIN_GUEST));
            Assert.Equal("", Firebase.GetPlayerId());
        }
    }

    private static int Login(TestHost device, int method, string? name = "", string email = "")
    {
        device.Platform.AccountChooser = new ScriptedChooser(name, email);
        return device.Wait(Singleton.Of<LoginService>().Login(method)).LogicCode;
    }

    private TestHost Start(string name = "device", bool haveInternet = true)
    {
        var device = new TestHost(folder, name);
        device.Wait(Firebase.Initialize(haveInternet));
        return device;
    }
}
