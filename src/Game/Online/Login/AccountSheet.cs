/*
 * Asks the player for an account of one provider and hands the choice back as the result of Ask. A
 * click on a listed account answers with that account, while a typed name goes through Create and
 * answers with a new one. The title is the first part of the provider's id in title case, so
 * google.com gives Google.
 */
using System.Globalization;
using Engine;
using Localize;
using Platform;
using UI;

namespace Login;

/// <summary>Lets the player say which of a provider's accounts on this machine is theirs, or make one.</summary>
public sealed class AccountSheet : SystemSheet<ProviderAccount>
{
    private const int LongestName = 20;

    private readonly TextInput nameInput;

    /// <param name="providerId">The provider, such as google.com.</param>
    /// <param name="accounts">Those that there are.</param>
    public AccountSheet(string providerId, IReadOnlyList<ProviderAccount> accounts)
        : base("icon_menu/account", CultureInfo.InvariantCulture.TextInfo.ToTitleCase(providerId.Split('.')[0]))
    {
        // Submitting the field and clicking the button beside it both end in Create, so the same
        // checks apply to both.
        nameInput = new TextInput
        {
            Grow = 1,
            Height = 100,
            Limit = LongestName,
            Hint = Text(LocalizeConstant.ACCOUNT_NEW),
            Submitted = Create,
        };
        // The list is hidden when there are no accounts, which leaves only the field for a new
        // name. A long list scrolls once it reaches 520 in height.
        Content =
        [
            new Label(Text(LocalizeConstant.ACCOUNT_HERE), TextStyle.Soft) { Wraps = true },
            new Scroll
            {
                MaxHeight = 520,
                Active = accounts.Count > 0,
                Content = new Column { Gap = 14, Children = [.. accounts.Select(Show)] },
            },
            new Row
            {
                Gap = 20,
                Children =
                [
                    nameInput,
                    new Button(ButtonLook.Green, Text(LocalizeConstant.GO_ON))
                    {
                        Width = 300,
                        Height = 104,
                        Clicked = () => Create(nameInput.Text),
                    },
                ],
            },
        ];
    }

    private static string Text(string key) => LocalizeService.GetLocalizedString(key);

    /// <summary>
    /// Each row keeps its own account for the click, so the answer is the very object that the
    /// provider passed in. The line for the email is hidden when there is none.
    /// </summary>
    private Button Show(ProviderAccount account) => new()
    {
        Background = "ui/row",
        Height = 112,
        Padding = (36, 8),
        Clicked = () => Answer(account),
        Children =
        [
            new Column
            {
                Grow = 1,
                Anchor = Anchor.Left,
                Children =
                [
                    new Label(account.Name, TextStyle.Button with { Size = 36 }),
                    new Label(account.Email, TextStyle.Soft) { Active = account.Email.Length > 0 },
                ],
            },
        ],
    };

    private void Create(string name)
    {
        // Trimming comes before the length check, so a name of blanks alone counts as empty, and "
        // Ann " becomes "Ann".
        name = name.Trim();
        if (name.Length > 0)
        {
            // Only the name is known for a new account; its other two values stay empty.
            Answer(new ProviderAccount("", name, ""));
        }
        else
        {
            // Without a name the sheet stays open and the cursor goes back to the field.
            Game.Interface.Focus = nameInput;
        }
    }

    /// <summary>Opens the sheet whenever a provider asks.</summary>
    public sealed class Chooser : IAccountChooser
    {
        /// <summary>
        /// Each request gets a sheet of its own, so no typed text carries over from an earlier one.
        /// </summary>
        public Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts) =>
            new AccountSheet(providerId, accounts).Ask();
    }
}
