import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { formatTime } from '@/common/dates/timeHelpers';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useRenewedTime } from '@/feature/purchases/digitalPasses/components/useRenewedTime';
import { getBarcodeTime, getFormattedQRCode } from '@/feature/purchases/digitalPasses/qrCode';
import { getMembership, inProgress } from '@/feature/purchases/membership/selectors';
import { system } from '@/platform/system/system';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const QUIET_ZONE = 16;
const WARNING = 10_000;

type Props = { barcode: string; hasTimer: boolean };

/** The member's number as a QR code. The code expires soon, so that a photo of it can't be used later. */
export const PassQRCode = ({ barcode, hasTimer }: Props) => {
  const membership = useAppSelector(getMembership);
  // Shows the code during a reload of the membership too, because the stored membership is enough for it and the member may be
  // waiting at the door.
  const isLoading = useAppSelector(inProgress) && !membership;
  const { madeAt, left } = useRenewedTime(getBarcodeTime(membership?.barcodeValidityMinutes), hasTimer);
  const [size, setSize] = useState(0);
  const text = getFormattedQRCode(barcode, madeAt, system.deviceKind);
  return (
    <>
      <View
        accessibilityLabel={strings.addMenu.digitalPass}
        accessible
        onLayout={({ nativeEvent }) => setSize(nativeEvent.layout.width)}
        role="img"
        style={styles.code}
      >
        {size > 0 && <QRCode quietZone={QUIET_ZONE} size={size} value={text} />}
        <FullScreenLoader inProgress={isLoading} />
      </View>
      {hasTimer && (
        <AnimatedLabel style={[styles.timer, left <= WARNING && styles.warning]}>
          {`${strings.digitalPasses.updatedTime} ${formatTime(Math.ceil(left / 1000))}`}
        </AnimatedLabel>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  code: {
    // Don't replace this with `width: '100%'` and `maxWidth: 272`: phones would calculate the height from the full width, and
    // the code wouldn't be square.
    width: 272,
    maxWidth: '100%',
    aspectRatio: 1,
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  timer: { fontSize: 13, fontVariant: ['tabular-nums'], textAlign: 'center', color: colors.neutral[400] },
  warning: { color: colorTable.colors.inputError },
});
