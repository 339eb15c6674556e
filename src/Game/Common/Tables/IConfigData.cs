namespace AssetLoad;

/// <summary>The tables of one feature, read and put in order as a whole.</summary>
public interface IConfigData<TSelf>
    where TSelf : class, IConfigData<TSelf>
{
    /// <summary>Reads them. May run beside the game: it uses nothing but the content.</summary>
    static abstract TSelf Load(Content content);
}
