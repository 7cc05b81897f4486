/** Requests to these addresses get no response until `mend` is called or the test ends. They may still arrive. */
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
