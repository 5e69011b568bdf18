import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { showLess, showMore } = strings.selfRechargeStrings;

/** The number of characters that fit into three lines. */
const SHORT = 300;

export const SelfRechargeItemDescription = ({ description }: { description: string }) => {
  const dispatch = useDispatch();
  const [isOpen, setOpen] = useState(false);
  const toggle = () => {
    if (!isOpen) dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_IN_PURCHASE_SEE_MORE));
    setOpen(!isOpen);
  };
  return (
    <View>
      <AnimatedLabel numberOfLines={isOpen ? undefined : 3} style={styles.text}>
        {description}
      </AnimatedLabel>
      {description.length > SHORT && (
        <LinkButton linkButtonStyle={styles.link} onPress={toggle} text={isOpen ? showLess : showMore} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  text: { fontSize: 13, lineHeight: 18, color: colorTable.colors.gray3 },
  link: { alignSelf: 'flex-start', paddingVertical: 6 },
});
