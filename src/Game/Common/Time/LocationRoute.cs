namespace TimeManager;

/// <summary>Where the server answers.</summary>
public static class LocationRoute
{
    public const string LOCATION_GET_ROUTE = "location/get";
}

/// <summary>What the headers of a request are called.</summary>
public static class LocationTag
{
    public const string API_VERSION_TAG = "api_version";
    public const string CREATED_TIME_TAG = "created_time";
    public const string HASH_TAG = "hash";
}
