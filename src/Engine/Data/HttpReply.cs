using System.Text;

namespace Tumblebox.Engine;

/// <summary>What a host answers.</summary>
public readonly record struct HttpReply(int status, byte[]? bytes)
{
    public static HttpReply Ok(string text) => new(200, Encoding.UTF8.GetBytes(text));

    public static HttpReply Ok(byte[] bytes) => new(200, bytes);

    public static HttpReply Failed(int status, string text = "") => new(status, Encoding.UTF8.GetBytes(text));
}
