import { lexer, type Token } from 'marked';

/** Deeper than any list that a person reads, and well within what a phone can draw. */
const DEEPEST = 24;

function fits(tokens: Token[], depth: number): boolean {
  return tokens.every((token) => {
    const inner: Token[] = ('items' in token && token.items) || ('tokens' in token && token.tokens) || [];
    return depth > 0 && fits(inner, depth - 1);
  });
}

/** A model that repeats itself can nest quotes or lists without end: such a text is shown as the letters that it is. */
export function tokensOf(text: string): Token[] {
  try {
    const tokens = lexer(text);
    if (fits(tokens, DEEPEST)) return tokens;
  } catch {
    // The lexer itself has run out of stack.
  }
  return [{ type: 'text', raw: text, text }];
}
