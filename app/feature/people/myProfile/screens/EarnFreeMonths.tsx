import { useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { getReferralCredit } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { type ShareTarget, shareImages } from '@/feature/people/myProfile/images';
import { shareReferral, shareTargets } from '@/feature/people/myProfile/shareReferral';
import { alert } from '@/platform/alert/alert';
import { Touchable } from '@/ui/buttons/Touchable';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.profile.earnFreeMonths;
const { socialMedia } = colorTable;
const grounds: Record<ShareTarget, string> = {
  messenger: socialMedia.fbMessenger,
  facebook: socialMedia.facebook,
  twitter: socialMedia.twitter,
  whatsapp: socialMedia.whatsapp,
  sms: socialMedia.sms,
  mailto: socialMedia.email,
  copy: socialMedia.email,
};

/** The screen on which a trainer recommends the app to others, and sees the credit earned. */
export const EarnFreeMonths = ({ route: { params } }: ScreenProps<'EarnFreeMonths'>) => {
  const dispatch = useDispatch();
  const groupId = useAppSelector(User.groupID);
  const credit = useAppSelector(({ userProfile }) => userProfile.credit);
  const code = useAppSelector((state) => User.profile(state, User.id(state, true)).referralCode);
  const [isCopied, setCopied] = useState(false);
  useEffect(() => {
    if (groupId) dispatch(getReferralCredit({ groupId }));
  }, [dispatch, groupId]);

  const share = async (target: ShareTarget) => {
    try {
      await shareReferral(target, code ?? '');
      setCopied(target === 'copy');
    } catch {
      const { title, message, ok } = texts.notInstalled;
      alert.show({ title, message, buttons: [{ text: ok, style: 'cancel' }] });
    }
  };
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTitle: params?.title ?? texts.title })} />
      <ScrollView contentContainerStyle={styles.content} style={styles.ground}>
        <View style={styles.card}>
          <AnimatedLabel style={styles.caption}>{texts.credit}</AnimatedLabel>
          <AnimatedLabel style={styles.credit}>
            {credit === undefined ? '–' : formatCurrency(undefined, credit, CurrencyCodes.usd)}
          </AnimatedLabel>
          <AnimatedLabel style={styles.text}>{texts.explanation}</AnimatedLabel>
        </View>
        {!!code && (
          <>
            <View style={styles.card}>
              <AnimatedLabel style={styles.caption}>{texts.code}</AnimatedLabel>
              <AnimatedLabel selectable style={styles.code}>
                {code}
              </AnimatedLabel>
            </View>
            <AnimatedLabel accessibilityRole="header" style={styles.title}>
              {texts.share}
            </AnimatedLabel>
            <View style={styles.targets}>
              {shareTargets.map((target) => {
                const name = target === 'copy' && isCopied ? texts.copied : texts.targets[target];
                return (
                  <Touchable
                    accessibilityLabel={name}
                    key={target}
                    onPress={() => share(target)}
                    style={[styles.target, { backgroundColor: grounds[target] }]}
                  >
                    <Image source={shareImages[target]} style={styles.picture} />
                    <AnimatedLabel numberOfLines={2} style={styles.name}>
                      {name}
                    </AnimatedLabel>
                  </Touchable>
                );
              })}
            </View>
          </>
        )}
      </ScrollView>
    </View>
  );
};

const { dark, gray, settingsBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  ground: { backgroundColor: settingsBackground },
  content: { padding: 16, gap: 16 },
  card: { alignItems: 'center', gap: 8, padding: 20, borderRadius: 12, backgroundColor: white },
  caption: { fontSize: 14, color: gray },
  credit: { fontSize: 40, fontWeight: 'bold', color: dark },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: dark },
  code: { fontSize: 24, fontWeight: 'bold', letterSpacing: 2, color: dark },
  title: { marginTop: 8, fontSize: 13, fontWeight: 'bold', color: gray },
  targets: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  target: {
    flexGrow: 1,
    flexBasis: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 12,
    borderRadius: 24,
  },
  picture: { width: 22, height: 22, tintColor: white },
  name: { flex: 1, fontSize: 16, fontWeight: 'bold', color: white },
});
