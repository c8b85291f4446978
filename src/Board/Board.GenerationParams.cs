namespace Tumblebox;

public partial class Board
{
    /// <summary>One item that a new heap will hold.</summary>
    /// <param name="shape">The area of the board's shape, from 1; 0 for any.</param>
    sealed record GenerationParams(string id, Item.Modifier modifier, int shape)
    {
        public Item.GenerationParams ToItem() => new(id, modifier);
    }
}
