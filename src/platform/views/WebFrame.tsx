import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { DASHBOARD_ADDRESS } from '@/lib/links/addresses';
import { openLink } from '../apps/openLink';

/** One command in two forms: a phone runs the `script`, a browser sends the `message` to the frame. */
export type WebFrameHandle = { sendCommand: (order: { script: string; message: object }) => void };

export type WebFrameProps = {
  ref: Ref<WebFrameHandle>;
  html: string;
  title: string;
  onLoad: () => void;
  onMessage: (text: string) => void;
};

/** Use this only for HTML that we wrote, because the scripts of the page can send messages to the app. */
export function WebFrame({ ref, html, title, onLoad, onMessage }: WebFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({ sendCommand: ({ script }) => view.current?.injectJavaScript(`${script};true;`) }), []);
  return (
    <WebView
      ref={view}
      // Map servers may refuse requests from a page without an address.
      source={{ html, baseUrl: DASHBOARD_ADDRESS }}
      accessibilityLabel={title}
      // Allow all addresses here, so that `onShouldStartLoadWithRequest` decides about every link.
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
