import { type ComponentType, useState } from 'react';

/** Resets the state of a picker each time it opens, so that nothing remains of a cancelled selection. */
export const renewedAtOpening =
  <Props extends { visible: boolean }>(Picker: ComponentType<Props>) =>
  (props: Props) => {
    const { visible } = props;
    const [opening, setOpening] = useState({ visible, count: 0 });
    if (opening.visible !== visible) setOpening({ visible, count: opening.count + Number(visible) });
    return <Picker key={opening.count} {...props} />;
  };
