import type { HtmlViewProps } from './HtmlView';

export const HtmlView = ({ html, title }: HtmlViewProps) => (
  <iframe title={title} srcDoc={html} sandbox="" style={{ flex: 1, width: '100%', border: 0 }} />
);
