export const school = {
  student: {
    page_tsx: {
      notInClass: 'This student is not in your class.',
    },
    tabBar_tsx: {
      report: 'Report',
    },
  },
  classroom: {
    page_tsx: {
      student: 'Student',
      settings: 'Settings',
      support: 'Support',
      done: 'Done',
    },
  },
};
