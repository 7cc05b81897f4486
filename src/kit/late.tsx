import { type ComponentType, useLayoutEffect, useState } from 'react';

/**
 * A component whose code is loaded when it is first drawn, or ahead with `preload`. React's own `lazy` keeps such a
 * component back for 300 ms, against flicker: too long for a page or a sheet that is at hand. A load that fails is an error
 * of the component, unless it can do with what is drawn `Meanwhile`; drawn again, it tries again.
 */
export function late<Props extends object>(load: () => Promise<ComponentType<Props>>, Meanwhile?: ComponentType<Props>) {
  let Loaded: ComponentType<Props> | undefined;
  const bring = async () => {
    Loaded ??= await load();
  };

  function Late(props: Props) {
    const [, redraw] = useState({});
    // Not whether the code is there by now: it may have come between the drawing and this.
    const isDrawn = !!Loaded;
    // biome-ignore lint/correctness/useExhaustiveDependencies: only the first drawing can have missed it
    useLayoutEffect(() => {
      if (isDrawn) return;
      let shown = true;
      const draw: typeof redraw = (next) => shown && redraw(next);
      bring().then(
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
  return Object.assign(Late, { preload: () => void bring().catch(() => {}) });
}
