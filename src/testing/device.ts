/** The stored values of the simulated phone. They are deleted before each test. */
export const device = new Map<string, string>();

export const secureStore = {
  readSecure: async (key: string) => device.get(key) ?? null,
  writeSecure: async (key: string, value: string) => void device.set(key, value),
  deleteSecure: async (key: string) => void device.delete(key),
};

export const keyValue = {
  readValue: secureStore.readSecure,
  writeValue: secureStore.writeSecure,
  deleteValue: secureStore.deleteSecure,
};

export const largeValue = { readLargeValue: secureStore.readSecure, writeLargeValue: secureStore.writeSecure };
