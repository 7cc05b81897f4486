import { WebView } from 'react-native-webview';

export type HtmlViewProps = { html: string; title: string };

/** Fills its parent with a whole HTML document. No script of it runs, and no link leads out of it. */
export const HtmlView = ({ html, title }: HtmlViewProps) => (
  <WebView
    source={{ html }}
    accessibilityLabel={title}
    javaScriptEnabled={false}
    // What this list does not let in would be handed to another app, past the question below.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
    nestedScrollEnabled
  />
);
