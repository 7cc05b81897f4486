import { WebView } from 'react-native-webview';

export type HtmlViewProps = { html: string; title: string };

/** Fills its parent with an HTML document. Scripts do not run and links do not work. */
export const HtmlView = ({ html, title }: HtmlViewProps) => (
  <WebView
    source={{ html }}
    accessibilityLabel={title}
    javaScriptEnabled={false}
    // By default, a link that is not a web address opens in another app without a call of `onShouldStartLoadWithRequest`.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
    nestedScrollEnabled
  />
);
