import { AnimatedText } from '@/feature/progress/celebration/components/AnimatedText';
import { Celebration, type SummaryViewProps } from '@/feature/progress/celebration/components/Celebration';
import { Title } from '@/feature/progress/celebration/components/Title';

/** A workout or a cardio activity that is done, without anything more to tell: its number counts. */
export const Completed = ({ title, subtitle, total = 0, ...rest }: SummaryViewProps) => (
  <Celebration {...rest}>
    {(isOver) => (
      <>
        <Title title={title} visible={isOver} />
        {isOver && <AnimatedText text={subtitle} total={total} />}
      </>
    )}
  </Celebration>
);
