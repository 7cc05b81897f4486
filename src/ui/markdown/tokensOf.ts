import { lexer, type Token } from 'marked';

const MAX_DEPTH = 24;

function isWithinDepth(tokens: Token[], depth: number): boolean {
  return tokens.every((token) => {
    const inner: Token[] = ('items' in token && token.items) || ('tokens' in token && token.tokens) || [];
    return depth > 0 && isWithinDepth(inner, depth - 1);
  });
}

/**
 * Splits a text into tokens. If the text is nested too deeply, returns it as one plain token. A language model that repeats
 * itself can write such a text.
 */
export function tokensOf(text: string): Token[] {
  try {
    const tokens = lexer(text);
    if (isWithinDepth(tokens, MAX_DEPTH)) return tokens;
  } catch {
    // If the nesting is too deep, the lexer exceeds the call stack.
  }
  return [{ type: 'text', raw: text, text }];
}
