namespace Login.Message;

/// <summary>
/// Published when the player has bound an account and the game has tried to load the saved data of that account. If it
/// conflicts with the data of this device, the player chooses afterwards.
/// </summary>
public readonly record struct BindingSuccessMessage;

/// <summary>
/// Published when the player has chosen between the data of this device and the account, or continues without a
/// choice as it could not be saved; not for a choice at the start of the game. Every saved collection has the account's
/// player id then.
/// </summary>
public readonly record struct ReloadDataAfterBinding;
