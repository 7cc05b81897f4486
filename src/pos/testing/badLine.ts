/** Requests whose address contains `path` fail until `mend` is called. With `arrives`, the shop still receives them. */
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
