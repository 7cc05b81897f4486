/*
 * Presents the shop itself, with cover, picture, name, address, contact buttons and bio, all taken
 * from the global store. The page starts no request and keeps no state. A missing cover, picture
 * or bio gets a substitute, while a missing address or an empty set of contacts is left out.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/kit/Badges';
import { IconButton } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { SectionTitle } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { initialsOf } from '@/lib/text/initials';
import { openLink } from '@/platform/apps/openLink';
import { useGlobalStore } from '@/pos/data/globalState';
import { AppImage } from '@/pos/kit/AppImage';
import { verbatim } from '@/pos/language/current';
import { ShopperPage } from '../ShopperPage';
import { contactLinks } from './contactLinks';

export function AboutPage() {
  const { color, radius } = useUi();
  const shop = useGlobalStore(({ state }) => state);
  // Both fields must be filled: the first decides whether there is a cover, the second gives the
  // address to load. Otherwise a shopping bag on a soft primary background takes its place.
  const cover = shop.shop_cover_image && shop.shop_cover_image_s3;
  // Contacts without an address are already filtered out, so an empty result hides the whole
  // button row. Each entry's `address` is split off before the rest is spread onto the button, and
  // the icon's name can be the key because no two contacts share an icon.
  const links = contactLinks(shop);
  return (
    <ShopperPage title="About" maxWidth={760}>
      <Card padded={false} style={styles.card}>
        <View style={[styles.cover, { backgroundColor: cover ? color.subtle : color.primarySoft }]}>
          {cover ? (
            <AppImage source={{ uri: cover }} alt="" style={StyleSheet.absoluteFill} />
          ) : (
            <Icon name="shopping-bag" size={48} color={color.accent} />
          )}
        </View>
        <View style={styles.shop}>
          <View style={[styles.frame, { backgroundColor: color.surface, borderRadius: radius.icon + 6 }]}>
            {shop.shop_profile_picture_s3 ? (
              <AppImage
                source={{ uri: shop.shop_profile_picture_s3 }}
                alt=""
                style={[styles.picture, { borderRadius: radius.icon + 2 }]}
              />
            ) : (
              <Avatar size={72} text={initialsOf(shop.shop_name) || 'K'} />
            )}
          </View>
          <Txt v="title" style={styles.centred}>
            {verbatim(shop.shop_name)}
          </Txt>
          {!!shop.shop_address && (
            <Txt v="small" style={styles.centred}>
              {verbatim(shop.shop_address)}
            </Txt>
          )}
          {links.length > 0 && (
            <View style={styles.links}>
              {links.map(({ address, ...button }) => (
                <IconButton key={button.icon} {...button} variant="soft" onPress={() => openLink(address)} />
              ))}
            </View>
          )}
        </View>
      </Card>
      <View>
        <SectionTitle title="Profile" />
        <Card>
          <Txt>{verbatim(shop.shop_bio) ?? '-'}</Txt>
        </Card>
      </View>
    </ShopperPage>
  );
}

/**
 * The frame is 80 high, a 72 picture plus 4 of padding on both sides, so its top margin of -40
 * lifts exactly half of it over the cover. Change these numbers together. The frame's corner
 * radius is likewise 4 larger than the picture's, which keeps the two curves parallel.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  cover: { height: 170, alignItems: 'center', justifyContent: 'center' },
  shop: { alignItems: 'center', gap: 6, paddingHorizontal: 16, paddingBottom: 16 },
  frame: { marginTop: -40, padding: 4 },
  picture: { width: 72, height: 72 },
  centred: { textAlign: 'center' },
  links: { flexDirection: 'row', gap: 10, marginTop: 8 },
});
