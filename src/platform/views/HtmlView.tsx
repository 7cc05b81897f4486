import { WebView } from 'react-native-webview';

export type HtmlViewProps = { html: string; title: string };

/** Fills its parent with an HTML document. Scripts do not run and links do not work. */
export const HtmlView = ({ html, title }: HtmlViewProps) => (
  <WebView
    source={{ html }}
    accessibilityLabel={title}
    javaScriptEnabled={false}
    // Without this, Android would open other addresses in another app before it calls the function below.
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
    nestedScrollEnabled
  />
);
