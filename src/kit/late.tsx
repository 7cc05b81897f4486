import { type ComponentType, useLayoutEffect, useState } from 'react';

/** Like React's `lazy`, but faster: `lazy` may delay a component by 300 ms to avoid flicker. */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>, Placeholder?: ComponentType<Props>) {
  let Loaded: ComponentType<Props> | undefined;
  const loadOnce = async () => {
    Loaded ??= await load();
  };

  function Late(props: Props) {
    const [, redraw] = useState({});
    // Remember what this render has drawn, because the code may be loaded before the effect runs.
    const isDrawn = !!Loaded;
    // biome-ignore lint/correctness/useExhaustiveDependencies: one attempt to load the code per mount is enough
    useLayoutEffect(() => {
      if (isDrawn) return;
      let isMounted = true;
      const redrawIfMounted: typeof redraw = (next) => isMounted && redraw(next);
      const throwInRender = (error: unknown) =>
        redrawIfMounted(() => {
          throw error;
        });
      loadOnce().then(
        () => redrawIfMounted({}),
        (error) => !Placeholder && throwInRender(error),
      );
      return () => {
        isMounted = false;
      };
    }, []);
    if (Loaded) return <Loaded {...props} />;
    return Placeholder ? <Placeholder {...props} /> : null;
  }
  return Object.assign(Late, { preload: () => void loadOnce().catch(() => {}) });
}
