import { lexer, type Token } from 'marked';

const MAX_DEPTH = 24;

function isWithinDepth(tokens: Token[], depth: number): boolean {
  return tokens.every((token) => {
    const inner: Token[] = ('items' in token && token.items) || ('tokens' in token && token.tokens) || [];
    return depth > 0 && isWithinDepth(inner, depth - 1);
  });
}

/** A language model may write a text that is nested too deeply. Returns such a text as one plain token. */
export function tokensOf(text: string): Token[] {
  try {
    const tokens = lexer(text);
    if (isWithinDepth(tokens, MAX_DEPTH)) return tokens;
  } catch {
    // If the nesting is too deep, the lexer exceeds the call stack.
  }
  return [{ type: 'text', raw: text, text }];
}
