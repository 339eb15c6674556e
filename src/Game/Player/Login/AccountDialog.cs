using Login;
using Platform;

[assembly: ActivityView<AccountDialog>(ActivityType.account_chooser)]

namespace Login;

/// <summary>Lets the player choose an account of an identity provider, or create one.</summary>
public sealed class AccountDialog : SystemDialog<ProviderAccount>
{
    private const int MaxNameLength = 20;

    private readonly TextInput nameInput = new() { Grow = 1, Height = 100, MaxLength = MaxNameLength };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first", "google.com", Array.Empty<ProviderAccount>()),
        new("some", "google.com", new ProviderAccount[]
        {
            new("1", "Rowan", "rowan@home.example"),
            new("2", "Nguyễn Thị Bảo Trân", "a.very.long.address@somewhere.far.example"),
            new("3", "Mia", ""),
        }),
    ];

    // Without an account to choose from, the player can only type a name.
    public override void DidEnter()
    {
        if (Args[1] is IReadOnlyList<ProviderAccount> { Count: 0 })
        {
            Game.Interface.Focus = nameInput;
        }
    }

    protected override string Icon => "icon_menu/account";

    protected override string Title => Text(LocalizeConstant.ACCOUNT);

    protected override IReadOnlyList<Node> MakeContent()
    {
        var accounts = (IReadOnlyList<ProviderAccount>)Args[1];
        nameInput.Hint = Text(LocalizeConstant.ACCOUNT_NEW);
        nameInput.Submitted = CreateAccount;
        return
        [
            new Label(Text(LocalizeConstant.ACCOUNT_HERE), TextStyle.Secondary) { Wraps = true },
            new ScrollView
            {
                MaxHeight = 520,
                Active = accounts.Count > 0,
                Content = new Column { Gap = 14, Children = [.. accounts.Select(MakeButton)] },
            },
            new Row
            {
                Gap = 20,
                Children =
                [
                    nameInput,
                    new Button(ButtonStyle.Green, Text(LocalizeConstant.GO_ON))
                    {
                        Width = 300,
                        Height = 104,
                        Clicked = () => CreateAccount(nameInput.Text),
                    },
                ],
            },
        ];
    }

    private Button MakeButton(ProviderAccount account, int index) => new()
    {
        Background = "ui/row",
        Height = 112,
        Padding = (22, 8),
        Gap = 24,
        Clicked = () => Answer(account),
        Children =
        [
            new LetterAvatar(account.Name, index),
            new Column
            {
                Grow = 1,
                Anchor = Anchor.Left,
                Children =
                [
                    new Label(account.Name, TextStyle.Button with { Size = 36 }),
                    new Label(account.Email, TextStyle.Secondary) { Active = account.Email.Length > 0 },
                ],
            },
        ],
    };

    private void CreateAccount(string name)
    {
        name = name.Trim();
        if (name.Length > 0)
        {
            Answer(new ProviderAccount("", name, ""));
        }
        else
        {
            Game.Interface.Focus = nameInput;
        }
    }

    /// <summary>Opens the dialog when an identity provider needs an account.</summary>
    public sealed class Chooser : IAccountChooser
    {
        public Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts) =>
            Ask(ActivityType.account_chooser, providerId, accounts);
    }
}
