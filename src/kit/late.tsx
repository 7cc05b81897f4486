import { type ComponentType, useLayoutEffect, useState } from 'react';

/**
 * A component whose code is loaded when it is first drawn, or ahead with `preload`. React's own `lazy` keeps such a
 * component back for 300 ms, against flicker: too long for a page or a sheet that is at hand. A load that fails is an error
 * of the component; drawn again, it tries again.
 */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  let Loaded: ComponentType<Props> | undefined;
  const bring = async () => {
    Loaded ??= await load();
  };

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each component, where that is declared
  function Late(props: Props) {
    const [, redraw] = useState({});
    useLayoutEffect(() => {
      if (Loaded) return;
      let shown = true;
      const draw: typeof redraw = (next) => shown && redraw(next);
      bring().then(
        () => draw({}),
        (error) =>
          draw(() => {
            throw error;
          }),
      );
      return () => {
        shown = false;
      };
    }, []);
    return Loaded ? <Loaded {...props} /> : null;
  }
  return Object.assign(Late, { preload: () => void bring().catch(() => {}) });
}
