import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { DASHBOARD_ADDRESS } from '@/lib/links/addresses';
import { openLink } from '../apps/openLink';

/** One order in two forms: a web view runs the script, a browser's frame is posted the message. */
export type WebFrameHandle = { tell: (order: { script: string; message: object }) => void };

export type WebFrameProps = {
  ref: Ref<WebFrameHandle>;
  html: string;
  title: string;
  onLoad: () => void;
  onMessage: (text: string) => void;
};

/** Fills its parent with a page of our own whose scripts run and talk to the app. Its links open in the browser. */
export function WebFrame({ ref, html, title, onLoad, onMessage }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ tell: ({ script }) => view.current?.injectJavaScript(`${script};true;`) }), []);
  return (
    <WebView
      ref={view}
      // Map servers refuse a page that comes from nowhere.
      source={{ html, baseUrl: DASHBOARD_ADDRESS }}
      accessibilityLabel={title}
      // What this list does not let in would be handed to another app, past the question below.
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      onShouldStartLoadWithRequest={({ url }) => {
        if (url === 'about:blank') return true;
        openLink(url);
        return false;
      }}
      onLoad={onLoad}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      scrollEnabled={false}
      overScrollMode="never"
      nestedScrollEnabled
      androidLayerType="hardware"
      style={{ backgroundColor: 'transparent' }}
    />
  );
}
