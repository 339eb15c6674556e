namespace Platform;

/// <summary>A reference to a document in the cloud, whether the document exists or not.</summary>
public sealed record CloudDocument(ICloudStore Store, string Collection, string Id)
{
    /// <inheritdoc cref="ICloudStore.Get"/>
    public Task<CloudSnapshot> Get() => Store.Get(Collection, Id);

    /// <inheritdoc cref="ICloudStore.Set"/>
    public Task Set(IReadOnlyDictionary<string, object?> document) => Store.Set(Collection, Id, document);

    /// <inheritdoc cref="ICloudStore.Delete"/>
    public Task Delete() => Store.Delete(Collection, Id);
}
