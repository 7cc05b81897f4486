import { lexer, type Token } from 'marked';

/** The maximum depth of nested tokens. */
const DEEPEST = 24;

function fits(tokens: Token[], depth: number): boolean {
  return tokens.every((token) => {
    const inner: Token[] = ('items' in token && token.items) || ('tokens' in token && token.tokens) || [];
    return depth > 0 && fits(inner, depth - 1);
  });
}

/**
 * Splits a text into tokens. If the text is nested too deeply, returns it as one plain token. A language model that repeats
 * itself can write such a text.
 */
export function tokensOf(text: string): Token[] {
  try {
    const tokens = lexer(text);
    if (fits(tokens, DEEPEST)) return tokens;
  } catch {
    // If the nesting is too deep, the lexer exceeds the call stack.
  }
  return [{ type: 'text', raw: text, text }];
}
