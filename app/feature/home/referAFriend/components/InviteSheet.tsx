import { Portal } from '@gorhom/portal';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { InviteButton } from '@/feature/home/referAFriend/components/InviteButton';
import { alert } from '@/platform/alert/alert';
import { shareText } from '@/platform/share/shareText';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { SheetBase } from '@/ui/sheets/base/SheetBase';
import { SheetContent } from '@/ui/sheets/base/SheetContent';
import { SheetHeader } from '@/ui/sheets/base/SheetHeader';
import type { SheetHandle } from '@/ui/sheets/base/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  title: string;
  message: string;
  shareLabel: string;
  ratesApply: string;
  ref: Ref<SheetHandle>;
};

/** Shows the invitation before the user shares it. */
export const InviteSheet = ({ title, message, shareLabel, ratesApply, ref }: Props) => {
  const share = async () => {
    try {
      if ((await shareText(message)) === 'copied') infoBlock.showCopiedBlock();
    } catch (error) {
      crashLogger.recordError(error);
      alert.show({ title: strings.dialogs.error });
    }
  };
  return (
    <Portal>
      <SheetBase
        ref={ref}
        renderContent={() => (
          <SheetContent>
            <View style={styles.content}>
              <AnimatedLabel selectable style={styles.message}>
                {message}
              </AnimatedLabel>
              <InviteButton onShare={share} text={shareLabel} />
              <AnimatedLabel style={styles.rates}>{ratesApply}</AnimatedLabel>
            </View>
          </SheetContent>
        )}
        renderHeader={() => <SheetHeader title={title} />}
      />
    </Portal>
  );
};

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 16, paddingVertical: 16, paddingHorizontal: 24 },
  message: { alignSelf: 'stretch', fontSize: 16, lineHeight: 22 },
  rates: { fontSize: 12, lineHeight: 16 },
});
