/*
 * Turns the inline tokens of `marked` into strings and nested `Text` elements. `renderInline` and
 * `renderToken` call each other, so bold text inside a link gets both styles.
 */
import { parseDocument } from 'htmlparser2';
import type { MarkedToken, Token } from 'marked';
import { Fragment, type ReactNode } from 'react';
import { Text } from 'react-native';
import { openLink } from '@/platform/apps/openLink';
import type { MarkdownLooks } from './markdownLooks';

/** Decodes entities such as "&amp;", because the lexer does not. */
const decodeEntities = (text: string) =>
  text.replace(/&#?\w+;/g, (entity) => {
    const [node] = parseDocument(entity).children;
    // An entity the parser does not know comes back as the text it was.
    return node && 'data' in node ? node.data : entity;
  });

function renderToken(token: MarkedToken, looks: MarkdownLooks): ReactNode {
  switch (token.type) {
    case 'strong':
      return <Text style={looks.strong}>{renderInline(token.tokens, looks)}</Text>;
    case 'em':
      return <Text style={{ fontStyle: 'italic' }}>{renderInline(token.tokens, looks)}</Text>;
    case 'del':
      return <Text style={{ textDecorationLine: 'line-through' }}>{renderInline(token.tokens, looks)}</Text>;
    // Code is not decoded, so an entity in it stays as written.
    case 'codespan':
      return <Text style={looks.code}>{token.text}</Text>;
    case 'link':
      return (
        <Text accessibilityRole="link" style={looks.link} onPress={() => openLink(token.href)}>
          {renderInline(token.tokens, looks)}
        </Text>
      );
    case 'br':
      return '\n';
    // A text token in a list item can have inline tokens of its own. Its plain text would show
    // their Markdown signs.
    case 'text':
      return token.tokens ? renderInline(token.tokens, looks) : decodeEntities(token.text);
    case 'escape':
    // Only a nested picture, or one in a heading or table cell, gets here, and its alternative
    // text stands in for it. `Paragraph` takes out its own first.
    case 'image':
      return token.text;
    default:
      // Show HTML as plain text.
      return token.raw;
  }
}

/** Renders the text of a block. Place the result in a `Text`. */
export const renderInline = (tokens: Token[], looks: MarkdownLooks): ReactNode =>
  tokens.map((token, index) => <Fragment key={index}>{renderToken(token as MarkedToken, looks)}</Fragment>);
