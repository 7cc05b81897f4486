import { Image, StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { usePushPage } from './usePushPage';

/** Shown instead of a page that needs a signed-in user. */
export function NotLogin() {
  const { color, radius } = useUi();
  const push = usePushPage();
  return (
    <View style={[styles.page, { backgroundColor: color.page }]}>
      <Card style={styles.card}>
        <View style={[styles.mark, { backgroundColor: color.primarySoft, borderRadius: radius.icon }]}>
          <Image source={require('../../../assets/images/korvanta-icon.png')} resizeMode="contain" style={styles.logo} />
        </View>
        <Txt v="title" style={[styles.text, styles.title]}>
          Korvanta POS
        </Txt>
        <Txt v="small" style={styles.text}>
          Sign in to open your register and start selling.
        </Txt>
        <Button size="lg" block icon="log-in" label="Login" onPress={() => push('LoginPage')} style={styles.login} />
        <Txt v="tiny" style={[styles.text, styles.or]}>
          Or
        </Txt>
        <Button block variant="surface" label="Register" onPress={() => push('RegisterPage')} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  card: { width: '100%', maxWidth: 380, alignItems: 'center' },
  mark: { width: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 32, height: 28 },
  text: { textAlign: 'center' },
  title: { marginTop: 14 },
  login: { marginTop: 20 },
  or: { marginVertical: 10 },
});
