namespace Tumblebox.Engine;

/// <summary>The children that an arranger places: active rectangles, in sibling order.</summary>
readonly ref struct ArrangedChildren(RectTransform parent)
{
    public Enumerator GetEnumerator() => new(parent);

    public ref struct Enumerator(RectTransform parent)
    {
        int m_index = -1;

        public RectTransform Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (++m_index < parent.m_children.Count)
            {
                if (parent.m_children[m_index] is not RectTransform child || !child.sceneObject.activeSelf)
                    continue;
                Current = child;
                return true;
            }
            return false;
        }
    }
}
