namespace Tumblebox;

/// <summary>What counts for one session only: at the next one it is as it was before anybody set it.</summary>
public struct PerSession<T>
{
    T? m_value;
    int m_session;

    public T? value
    {
        readonly get => m_session == Profile.meta.sessions ? m_value : default;
        set => (m_value, m_session) = (value, Profile.meta.sessions);
    }
}
