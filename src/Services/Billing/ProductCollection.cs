using System.Collections;

namespace Tumblebox.Services;

/// <summary>Everything that is for sale, in the catalogue's order.</summary>
public sealed class ProductCollection : IReadOnlyCollection<Product>
{
    readonly OrderedDictionary<string, Product> m_products = [];

    internal ProductCollection(IEnumerable<Product> products)
    {
        foreach (var product in products)
            m_products[product.id] = product;
    }

    public int Count => m_products.Count;

    public Product? WithID(string? id) => id == null ? null : m_products.GetValueOrDefault(id);

    public IEnumerator<Product> GetEnumerator() => m_products.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
