namespace TimeManager;

/// <summary>The routes of the game's server.</summary>
public static class LocationRoute
{
    public const string LOCATION_GET_ROUTE = "location/get";
}

/// <summary>The names of the HTTP headers of a request to the game's server.</summary>
public static class LocationTag
{
    public const string API_VERSION_TAG = "api_version";
    public const string CREATED_TIME_TAG = "created_time";
    public const string HASH_TAG = "hash";
}
