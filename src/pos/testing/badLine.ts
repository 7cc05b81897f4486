/** Requests to addresses with this in them get no answer, until it is mended or the test ends. They may arrive all the same. */
export function badLine(path: string, { arrives = false } = {}) {
  const send = globalThis.fetch;
  let broken = true;
  globalThis.fetch = async (address, init) => {
    if (!broken || !String(address).includes(path)) return send(address, init);
    if (arrives) await send(address, init);
    throw new TypeError('Network request failed');
  };
  return {
    mend() {
      broken = false;
    },
  };
}
