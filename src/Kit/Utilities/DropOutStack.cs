using System.Collections;

namespace Tumblebox;

/// <summary>A stack that forgets its oldest item when it is full.</summary>
public sealed class DropOutStack<T>(int capacity) : IEnumerable<T>
{
    readonly T[] m_items = new T[capacity];
    int m_top;
    int m_count;

    public int Count => m_count;

    public void Push(T item)
    {
        m_items[m_top] = item;
        m_top = Slot(m_top + 1);
        m_count = Math.Min(m_count + 1, m_items.Length);
    }

    public T Pop()
    {
        var item = Peek();
        m_count--;
        m_top = Slot(m_top - 1);
        return item;
    }

    /// <summary>The newest item.</summary>
    public T Peek() => GetItem(0);

    /// <summary>0 is the newest item, 1 the one before it.</summary>
    public T GetItem(int index) =>
        index >= 0 && index < m_count ? m_items[Slot(m_top - 1 - index)] : throw new InvalidOperationException("Index out of bounds");

    public void Clear() => m_count = 0;

    /// <summary>From the newest to the oldest.</summary>
    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < m_count; i++)
            yield return GetItem(i);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    int Slot(int index) => (index + m_items.Length) % m_items.Length;
}
