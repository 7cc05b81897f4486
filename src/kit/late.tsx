import { type ComponentType, useLayoutEffect, useState } from 'react';

/**
 * Returns a component whose code is loaded with its first render, or earlier with `preload`. React's `lazy` is too slow here: it
 * may delay the component by 300 ms to avoid flicker. If the code cannot be loaded, the component throws, or keeps showing
 * `Placeholder` if there is one. The next mount tries to load the code again.
 */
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
      loadOnce().then(
        () => redrawIfMounted({}),
        (error) =>
          !Placeholder &&
          redrawIfMounted(() => {
            throw error;
          }),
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
