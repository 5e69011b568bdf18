import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { dropDownMenuData } from '@/feature/progress/graphs/menus';
import type { Graph } from '@/feature/progress/graphs/types';
import { openHealthDataGraph } from '@/feature/progress/healthSync/actions';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

type Props = {
  /** Nothing as long as none was chosen, such as in another client's session. */
  title?: string;
  /** The menu lists the graphs of its family. */
  graph: Graph;
  /** Leads to another one of them. */
  openGraph: (graph: Graph) => Action;
  headerRight?: ReactNode;
};

/** Names the graph on screen, and leads from there to the others. */
export const GraphHeader = ({ title = strings.graphView.open, graph, openGraph, headerRight }: Props) => {
  const dispatch = useDispatch();
  return (
    <Header
      {...buildHeaderProps({
        headerTitle: (
          <HeaderDropdownTitle
            alignCenter
            data={dropDownMenuData(graph)}
            onPress={(item) =>
              dispatch('healthData' in item ? openHealthDataGraph(item.healthData) : openGraph(item.graph))
            }
            title={title}
          />
        ),
        headerTitleReplaceable: false,
        headerLeft: <CloseButton />,
        headerRight,
      })}
    />
  );
};
