namespace Login.Message;

/// <summary>
/// Published when the player has bound an account and the game has looked up its data, whether or not that worked. A
/// conflict with the data of this device is settled later.
/// </summary>
public readonly record struct BindingSuccessMessage;

/// <summary>
/// Published when the player has chosen between the data of this device and the account. Every saved collection
/// has the account's player id then.
/// </summary>
public readonly record struct ReloadDataAfterBinding;
