namespace Tumblebox;

/// <summary>A gift that waits on the server.</summary>
public sealed class StorageReadEntryResponse
{
    public int resp_id;

    /// <summary>Who gave it.</summary>
    public string nick = "";
}
