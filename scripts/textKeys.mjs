import { parse } from '@babel/parser';

const escaped = (text) => text.replace(/[^\w]/g, '\\$&');

/** Returns the possible texts of an expression. "*" stands for a part that is known only at run time. */
function spellings(node) {
  if (node.type === 'StringLiteral') return [node.value];
  if (node.type === 'ConditionalExpression') return [node.consequent, node.alternate].flatMap(spellings);
  if (node.type === 'LogicalExpression') return [node.left, node.right].flatMap(spellings);
  if (node.type !== 'TemplateLiteral') return ['*'];
  return node.expressions.reduce(
    (heads, inner, i) => heads.flatMap((head) => spellings(inner).map((word) => head + word + node.quasis[i + 1].value.cooked)),
    [node.quasis[0].value.cooked],
  );
}

function* callsOfT(node) {
  if (node.type === 'CallExpression' && node.callee.name === 't') yield node;
  for (const part of Object.values(node).flat()) if (typeof part?.type === 'string') yield* callsOfT(part);
}

/** Returns the text keys that are written in calls of `t`. For each, at least one existing key must match the `pattern`. */
export function keysNamedIn(code, file) {
  if (!/\bt\(/.test(code)) return [];
  const plugins = file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'];
  return [...callsOfT(parse(code, { sourceType: 'module', plugins }).program)].flatMap((call) =>
    // The first argument may be the language, which contains no dot.
    call.arguments
      .slice(0, 2)
      .flatMap(spellings)
      .filter((written) => written.includes('.'))
      .map((written) => ({
        written,
        pattern: new RegExp(`^${written.split('*').map(escaped).join('.+')}$`),
        line: call.loc.start.line,
      })),
  );
}
