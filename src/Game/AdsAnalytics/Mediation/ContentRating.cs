namespace Tumblebox;

/// <summary>For whom advertisements may be at most: for all, with parents, for teenagers, for adults.</summary>
public enum ContentRating { G, PG, T, MA }
