import { icons } from '@/common/theme/icons';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { strings } from '@/core/strings/strings';
import { InfoItemBase } from '@/feature/schedule/club/components/info/InfoItemBase';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';

export const ClubPhoneNumber = ({ phoneNumber = '' }: { phoneNumber?: string }) =>
  phoneNumber !== '' && (
    <InfoItemBase icon={icons.farPhoneHangup}>
      <LinkButton
        accessibilityLabel={`${strings.moreMenu.callClub}, ${phoneNumber}`}
        onPress={() => externalLinks.makePhoneCall(phoneNumber)}
        testID={TEST_ID.CLUBS.MAKE_CALL}
        text={phoneNumber}
        textStyle={{ fontSize: 15 }}
      />
    </InfoItemBase>
  );
