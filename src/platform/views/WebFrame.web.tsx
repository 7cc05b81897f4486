import { useEffect, useImperativeHandle, useRef } from 'react';
import type { WebFrameProps } from './WebFrame';

/** `allow-same-origin` is needed, because map servers may refuse requests without a referrer. */
const SANDBOX = 'allow-scripts allow-same-origin allow-popups allow-popups-to-escape-sandbox';

export function WebFrame({ ref, html, title, onLoad, onMessage }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(
    ref,
    () => ({ sendCommand: ({ message }) => frame.current?.contentWindow?.postMessage(JSON.stringify(message), window.origin) }),
    [],
  );
  useEffect(() => {
    const listen = ({ source, data }: MessageEvent) => {
      if (source && source === frame.current?.contentWindow && typeof data === 'string') onMessage(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [onMessage]);
  return (
    <iframe
      ref={frame}
      title={title}
      // The scripts of this page can read the app's data, so a script from another server needs an `integrity` hash.
      srcDoc={html}
      sandbox={SANDBOX}
      onLoad={onLoad}
      style={{ flex: 1, width: '100%', border: 0, colorScheme: 'light' }}
    />
  );
}
