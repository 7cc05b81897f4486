/** The back end sends a list, or a record with ids as keys. */
type Many<Item> = (Item | null)[] | Record<string, Item | null | undefined>;

/** The add-ons that were chosen for a line of a cart or an order. */
export type LineAddons = Many<{
  addon_details?: Many<{ addon_detail_name?: string | null; qty?: number | string | null }> | null;
}>;

/** Returns the names of the chosen add-ons: ["Extra cheese x2", "Sauce"]. */
export const addonNamesOf = (addons: LineAddons | null | undefined): string[] =>
  Object.values(addons ?? {})
    .flatMap((group) => Object.values(group?.addon_details ?? {}))
    .flatMap((pick) =>
      pick?.addon_detail_name ? `${pick.addon_detail_name}${Number(pick.qty) > 1 ? ` x${pick.qty}` : ''}` : [],
    );
