/*
 * Reports an error wherever code asks for null in a way that bypasses the comparison an engine
 * object defines for itself. Initialize registers a callback for each kind of operation.
 * Null-conditional and coalescing operators, and patterns that test for null, go through Check,
 * which reports only types at or below EngineObject. Comparisons on interfaces go through
 * CheckInterfaceComparison, which reports directly. The methods are static and share only the
 * descriptor, which fits the concurrent execution that Initialize turns on.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Tumblebox.Analysis;

/// <summary>
/// A destroyed object equals null, but only where the compiler picks the object's own comparison.
/// Every other way to ask for null sees the dead object as alive, so it is an error here.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class MissingCheck : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor RULE = new(
        "TB0001", "Looks past destroyed objects", "'{0}' looks past destroyed objects: {1}", "Engine", DiagnosticSeverity.Error, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => ImmutableArray.Create(RULE);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(c => Check(c, ((IConditionalAccessOperation)c.Operation).Operation.Type, "?."), OperationKind.ConditionalAccess);
        context.RegisterOperationAction(c => Check(c, ((ICoalesceOperation)c.Operation).Value.Type, "??"), OperationKind.Coalesce);
        context.RegisterOperationAction(c => Check(c, ((ICoalesceAssignmentOperation)c.Operation).Target.Type, "??="), OperationKind.CoalesceAssignment);
        context.RegisterOperationAction(CheckPattern, OperationKind.IsPattern);
        context.RegisterOperationAction(CheckInterfaceComparison, OperationKind.Binary);
    }

    static void CheckPattern(OperationAnalysisContext context)
    {
        var operation = (IIsPatternOperation)context.Operation;
        if (TestsNull(operation.Pattern))
            Check(context, operation.Value.Type, "is null");
    }

    // An interface has no comparison of its own, so "== null" on one compares references.
    static void CheckInterfaceComparison(OperationAnalysisContext context)
    {
        var operation = (IBinaryOperation)context.Operation;
        // An operator method means that a type supplied its own comparison, which is just what the
        // rule wants, so only built-in == and != go on from here.
        if (operation.OperatorMethod != null || operation.OperatorKind is not (BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals))
            return;
        // The compiler may wrap either side in an implicit conversion, to object for instance.
        // Without unwrapping, the type seen below would be object and not the interface.
        var (left, right) = (WithoutConversion(operation.LeftOperand), WithoutConversion(operation.RightOperand));
        // Takes the side that is not the null constant, so "x == null" and "null == x" both give
        // x. With no null on either side it stays null, and nothing is reported.
        var asked = IsNull(right) ? left : IsNull(left) ? right : null;
        if (asked?.Type is { TypeKind: TypeKind.Interface } type && type.GetAttributes().Any(a => a.AttributeClass?.Name == "SceneInterfaceAttribute"))
            Report(context, type, "== null");
    }

    static IOperation WithoutConversion(IOperation operation) => operation is IConversionOperation { IsImplicit: true } conversion ? conversion.Operand : operation;

    static bool IsNull(IOperation operation) => operation.ConstantValue is { HasValue: true, Value: null };

    /// <summary>
    /// True for "is null" and, through the inner pattern, for "is not null". Property patterns such
    /// as "is { }" count too, because they match only what isn't null. A plain type test does not.
    /// </summary>
    static bool TestsNull(IPatternOperation pattern) => pattern switch
    {
        IConstantPatternOperation constant => constant.Value.ConstantValue is { HasValue: true, Value: null },
        INegatedPatternOperation negated => TestsNull(negated.Pattern),
        IRecursivePatternOperation => true,
        _ => false,
    };

    static void Check(OperationAnalysisContext context, ITypeSymbol? type, string what)
    {
        // Climbs from the type itself through its bases and compares by name alone. An expression
        // without a type skips the loop. The report names no base, and the return keeps it to one
        // per operation.
        for (var t = type; t != null; t = t.BaseType)
        {
            if (t.Name != "EngineObject")
                continue;
            Report(context, type!, what);
            return;
        }
    }

    static void Report(OperationAnalysisContext context, ITypeSymbol type, string what) =>
        context.ReportDiagnostic(Diagnostic.Create(RULE, context.Operation.Syntax.GetLocation(), what,
            type.TypeKind == TypeKind.Interface ? "ask Exists()" : "compare with == null"));
}
