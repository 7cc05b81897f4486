import { WebView } from 'react-native-webview';

export type HtmlViewProps = { html: string; title: string };

/** Fills its parent with an HTML document. Scripts do not run and links do not work. */
export const HtmlView = ({ html, title }: HtmlViewProps) => (
  <WebView
    source={{ html }}
    accessibilityLabel={title}
    javaScriptEnabled={false}
    // Allow all addresses here, so that `onShouldStartLoadWithRequest` decides about every link.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
    nestedScrollEnabled
  />
);
