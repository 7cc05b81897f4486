import { type ComponentType, useLayoutEffect, useState } from 'react';

/**
 * Returns a component whose code is loaded with its first render, or earlier with `preload`. React's `lazy` is too slow here: it
 * may delay the component by 300 ms to avoid flicker. If the code cannot be loaded, the component throws, or keeps showing
 * `Meanwhile` if there is one. The next mount tries to load the code again.
 */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>, Meanwhile?: ComponentType<Props>) {
  let Loaded: ComponentType<Props> | undefined;
  const loadOnce = async () => {
    Loaded ??= await load();
  };

  function Late(props: Props) {
    const [, redraw] = useState({});
    // Remember what this render has drawn, because the code may be loaded before the effect runs.
    const isDrawn = !!Loaded;
    // biome-ignore lint/correctness/useExhaustiveDependencies: only the first render can lack the code
    useLayoutEffect(() => {
      if (isDrawn) return;
      let shown = true;
      const draw: typeof redraw = (next) => shown && redraw(next);
      loadOnce().then(
        () => draw({}),
        (error) =>
          !Meanwhile &&
          draw(() => {
            throw error;
          }),
      );
      return () => {
        shown = false;
      };
    }, []);
    if (Loaded) return <Loaded {...props} />;
    return Meanwhile ? <Meanwhile {...props} /> : null;
  }
  return Object.assign(Late, { preload: () => void loadOnce().catch(() => {}) });
}
