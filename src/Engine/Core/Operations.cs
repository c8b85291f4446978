namespace Tumblebox.Engine;

/// <summary>What goes on by itself from frame to frame until it is done.</summary>
static class Operations
{
    static List<IOperation>? m_running;

    internal static void Add(IOperation operation) => (m_running ??= []).Add(operation);

    internal static void Poll()
    {
        for (var i = 0; m_running != null && i < m_running.Count; i++)
        {
            var operation = m_running[i];
            try
            {
                operation.Poll();
            }
            catch (Exception error)
            {
                Log.Error($"{operation.GetType().Name}: {error}");
                m_running.RemoveAt(i--);
                continue;
            }
            if (operation.isDone)
                m_running.RemoveAt(i--);
        }
    }
}
