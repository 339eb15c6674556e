namespace Login.Message;

/// <summary>
/// An account was asked to be bound, with whatever result. Published as soon as the answer is there, before a conflict
/// of data is settled.
/// </summary>
public readonly record struct BindingSuccessMessage;

/// <summary>
/// The player chose between two sets of data after binding an account. Every saved collection takes the account's
/// player id.
/// </summary>
public readonly record struct ReloadDataAfterBinding;
