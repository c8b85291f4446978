using System.Collections.Concurrent;

namespace Tumblebox;

/// <summary>The handlers of all formats; the network's threads look them up, too.</summary>
static class TAdsAdManagementAux
{
    static ConcurrentDictionary<AdFormat, TAdsAdHandler>? m_handlers;

    public static TAdsAdHandler? Find(AdFormat format) => m_handlers?.GetValueOrDefault(format);

    public static void Add(TAdsAdHandler handler)
    {
        m_handlers ??= [];
        if (!m_handlers.TryAdd(handler.AdFormat, handler))
            throw new InvalidOperationException($"There is a handler of {handler.AdFormat} already.");
    }

    public static void Remove(AdFormat format) => m_handlers?.TryRemove(format, out _);
}
