import { AnimatedText } from '@/feature/progress/celebration/components/AnimatedText';
import { Celebration, type SummaryViewProps } from '@/feature/progress/celebration/components/Celebration';
import { Title } from '@/feature/progress/celebration/components/Title';

/** The summary of a workout or cardio activity without records or milestones. It shows how many the client has completed. */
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
